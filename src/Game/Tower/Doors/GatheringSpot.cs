namespace CornerOffice.Tower;

/// <summary>A spot that a hero can use only when all living heroes are there, except for those whose players are away.</summary>
public abstract class GatheringSpot : Behaviour, ICollectible
{
    /// <summary>
    /// How much the range grows once a hero waits at the spot. The waiting hero takes up space, so the others have to stand further away.
    /// </summary>
    private const float RoomForOthers = 2.2f;

    [Authored] private WorldSpaceSpringReveal? _pressKeySign;

    [Authored] private WaitSign? _waitSign;

    private readonly TouchOffer _touchUse = new(MobileButton.MyEnum.Use);

    /// <summary>
    /// The heroes within reach. A hero who has only just left is included: as long as the prompt is visible, its key works.
    /// </summary>
    protected List<CharacterMovement> Gathered { get; } = [];

    /// <summary>Whether the spot can be used at the moment. If not, it shows no prompt and ignores the Use key.</summary>
    public virtual bool IsOffered => true;

    private bool IsAnybodyHere => IsOffered && Gathered.Count > 0;

    private bool IsEverybodyHere => IsAnybodyHere && !IsAnybodyAwaited();

    private bool IsPrompting => _pressKeySign != null && _pressKeySign.IsVisible;

    protected override void OnFrame()
    {
        Gathered.RemoveAll(static character => character == null || !character.Health.IsAlive);
        _touchUse.Set(IsAnybodyHere);
        if (IsEverybodyHere && _pressKeySign != null && AreAllInReach()) _pressKeySign.Prompt(null);
        ShowWaitSign(IsAnybodyHere && !IsEverybodyHere && !IsPrompting);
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

    /// <summary>Returns the range of a spot that all heroes have to reach. It is larger once one of several heroes waits there.</summary>
    protected float WithRoomForOthers(float range) =>
        Gathered.Count > 0 && PlayerManager.NumberOfPlayersWithAliveVontels() > 1 ? range + RoomForOthers : range;

    /// <summary>
    /// Returns the living heroes who are not at the spot. When the spot is used, those are the heroes whose players are away.
    /// </summary>
    protected List<CharacterMovement> FindAbsent() =>
        [.. PlayerManager.GetAllAlivePlayers().Select(static player => player.VontelHero!.Movement)
            .Where(hero => !Gathered.Contains(hero))];

    private bool IsAnybodyAwaited()
    {
        foreach (var player in PlayerManager.AllPlayers)
            if (IsAwaited(player)) return true;
        return false;
    }

    private bool IsAwaited(Player player) =>
        player.HasLivingHero && !player.IsAway && !Gathered.Contains(player.VontelHero!.Movement);

    /// <summary>
    /// Returns whether the heroes who wait here are near enough to use the spot. A hero whose player is away may be farther off, unless it
    /// is alone.
    /// </summary>
    private bool AreAllInReach()
    {
        var isAnybodyInReach = false;
        foreach (var character in Gathered)
        {
            if (character.Collector.Reaches(this)) isAnybodyInReach = true;
            else if (character.Unit.ControllingPlayer is { IsAway: false }) return false;
        }
        return isAnybodyInReach;
    }

    private void ShowWaitSign(bool isShown)
    {
        if (_waitSign != null) _waitSign.SetVisible(isShown, Gathered);
    }
}
