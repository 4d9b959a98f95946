namespace CornerOffice.Tower;

/// <summary>Beside a chair, makes it a toilet: one hero at a time who has drunk may use it, and is healed.</summary>
public sealed class ToiletTrigger : Behaviour, ICollectible
{
    private const float PromptLingerSeconds = 0.2f;

    [Authored] private WorldSpaceSpringReveal? _pressKeyObject;

    private OfficeChair _toiletSeat = null!;
    private CharacterMovement? _claimant;
    private float _pressKeySignTime;

    protected override void OnCreate() => _toiletSeat = RequireComponent<OfficeChair>();

    protected override void OnFrame()
    {
        if (_claimant != null && !_claimant.Health.IsAlive) _claimant = null;
        if (_claimant != null) _pressKeySignTime = Time.Now;
        else if (Time.Now - _pressKeySignTime > PromptLingerSeconds) HidePrompt();
    }

    public void AddToListOfCollectingCharacters(CharacterMovement character)
    {
        if (_claimant != null || !character.CanPee) return;
        _claimant = character;
        if (_pressKeyObject != null) _pressKeyObject.SetVisible(true, character: character);
    }

    public void RemoveFromListOfCollectingCharacters(CharacterMovement character)
    {
        if (_claimant == character) _claimant = null;
    }

    public void Collect(CharacterMovement character)
    {
        // One hero's claim makes it ready for everybody in reach.
        if (character != _claimant) return;
        character.SitOnChair(_toiletSeat);
        character.TryPee();
        HidePrompt();
    }

    public bool ReadyForCollection() => _claimant != null;
    public bool ImmediatelyCollect() => false;
    public float CollectRange() => 1;
    public Vector3 GetPosition() => Transform.Position;

    private void HidePrompt()
    {
        if (_pressKeyObject != null && _pressKeyObject.IsVisible) _pressKeyObject.SetVisible(false);
    }
}
