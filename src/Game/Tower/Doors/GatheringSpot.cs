namespace CornerOffice.Tower;

/// <summary>A spot at which all living heroes must stand before one of them can use it.</summary>
public abstract class GatheringSpot : Behaviour, ICollectible
{
    private const float PromptLingerSeconds = 0.2f;

    [Authored] private WorldSpaceSpringReveal? _pressKeySign;

    /// <summary>Tells those who are here that the others must come too.</summary>
    [Authored] private WorldSpaceSpringReveal? _waitSign;

    private readonly TouchOffer _touchUse = new(MobileButton.MyEnum.Use);
    private float _pressKeySignTime;
    private bool _isPromptShown;

    /// <summary>Those in reach.</summary>
    protected List<CharacterMovement> Gathered { get; } = [];

    /// <summary>Otherwise it neither asks nor answers.</summary>
    protected virtual bool IsOffered => true;

    private bool IsEverybodyHere => IsOffered && Gathered.Count > 0 && Gathered.Count >= PlayerManager.NumberOfPlayersWithAliveVontels();

    protected override void OnFrame()
    {
        Gathered.RemoveAll(static character => character == null || !character.Health.IsAlive);
        _touchUse.Set(IsOffered && Gathered.Count > 0);
        if (IsEverybodyHere) ShowPromptFor(Gathered[^1]);
        else if (Time.Now - _pressKeySignTime > PromptLingerSeconds) HidePrompt();
        ShowWaitSign(IsOffered && Gathered.Count > 0 && !IsEverybodyHere && !_isPromptShown);
    }

    protected override void OnDisable()
    {
        _touchUse.Set(isOffered: false);
        HidePrompt();
        ShowWaitSign(isShown: false);
    }

    public abstract void Collect(CharacterMovement character);
    public abstract float CollectRange();
    public virtual bool ImmediatelyCollect() => false;
    public Vector3 GetPosition() => Transform.Position;

    public virtual bool ReadyForCollection() => IsEverybodyHere;
    public void AddToListOfCollectingCharacters(CharacterMovement character) => Gathered.AddIfNotContained(character);
    public void RemoveFromListOfCollectingCharacters(CharacterMovement character) => Gathered.Remove(character);

    /// <summary>Shows the prompt for a character's controls, or hides it for none.</summary>
    protected virtual void SetPrompt(CharacterMovement? character)
    {
        if (_pressKeySign != null) _pressKeySign.SetVisible(character != null, character: character);
    }

    private void ShowPromptFor(CharacterMovement character)
    {
        _pressKeySignTime = Time.Now;
        if (!_isPromptShown) SetPrompt(character);
        _isPromptShown = true;
    }

    private void ShowWaitSign(bool isShown)
    {
        if (_waitSign != null) _waitSign.SetVisible(isShown);
    }

    private void HidePrompt()
    {
        if (_isPromptShown) SetPrompt(null);
        _isPromptShown = false;
    }
}
