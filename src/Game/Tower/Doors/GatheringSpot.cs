namespace CornerOffice.Tower;

/// <summary>
/// A spot at which all living heroes must stand before one of them can use it. Nobody waits for ever for a player who has gone home.
/// </summary>
public abstract class GatheringSpot : Behaviour, ICollectible
{
    /// <summary>Whoever waits takes the room of those who come. They then stand beside, anywhere up to an elevator's wall.</summary>
    private const float RoomForOthers = 2.2f;

    /// <summary>Nobody reads a sign or rests for so long without a single press.</summary>
    private const float SecondsUntilAbsent = 30;

    [Authored] private WorldSpaceSpringReveal? _pressKeySign;

    [Authored] private WaitSign? _waitSign;

    private readonly TouchOffer _touchUse = new(MobileButton.MyEnum.Use);

    private float _secondsWaited;

    /// <summary>Those in reach, and who has only just left: as long as the prompt is seen, its key counts.</summary>
    protected List<CharacterMovement> Gathered { get; } = [];

    /// <summary>Otherwise it neither asks nor answers.</summary>
    public virtual bool IsOffered => true;

    private bool IsEverybodyHere => IsOffered && Gathered.Count > 0
        && (Gathered.Count >= PlayerManager.NumberOfPlayersWithAliveVontels() || AreAllOthersAbsent());

    private bool IsPrompting => _pressKeySign != null && _pressKeySign.IsVisible;

    protected override void OnFrame()
    {
        Gathered.RemoveAll(static character => character == null || !character.Health.IsAlive);
        _secondsWaited = Gathered.Count > 0 ? _secondsWaited + Time.Delta : 0;
        _touchUse.Set(IsOffered && Gathered.Count > 0);
        if (IsEverybodyHere && _pressKeySign != null && AreAllInReach()) _pressKeySign.Prompt(null);
        ShowWaitSign(IsOffered && Gathered.Count > 0 && !IsEverybodyHere && !IsPrompting);
    }

    protected override void OnDisable()
    {
        _touchUse.Set(isOffered: false);
        if (IsPrompting) _pressKeySign!.SetVisible(false);
        ShowWaitSign(isShown: false);
    }

    public abstract void Collect(CharacterMovement character);
    public abstract float CollectRange();
    public virtual bool ImmediatelyCollect() => false;
    public Vector3 GetPosition() => Transform.Position;

    public virtual bool ReadyForCollection() => IsEverybodyHere;
    public void AddToListOfCollectingCharacters(CharacterMovement character) => Gathered.AddIfNotContained(character);
    public void RemoveFromListOfCollectingCharacters(CharacterMovement character) => Gathered.Remove(character);

    /// <summary>The range of a spot that is of no use to one of several heroes.</summary>
    protected float WithRoomForOthers(float range) =>
        Gathered.Count > 0 && PlayerManager.NumberOfPlayersWithAliveVontels() > 1 ? range + RoomForOthers : range;

    private bool AreAllOthersAbsent()
    {
        foreach (var player in PlayerManager.AllPlayers)
            if (player.HasLivingHero && !Gathered.Contains(player.VontelHero!.Movement) && !IsAbsent(player)) return false;
        return true;
    }

    private bool IsAbsent(Player player) =>
        MathF.Min(_secondsWaited, Time.RealNow - player.Input.ControlSet.LastInputAt) > SecondsUntilAbsent;

    private bool AreAllInReach()
    {
        foreach (var character in Gathered)
            if (!character.Collector.Reaches(this)) return false;
        return true;
    }

    private void ShowWaitSign(bool isShown)
    {
        if (_waitSign != null) _waitSign.SetVisible(isShown, Gathered);
    }
}
