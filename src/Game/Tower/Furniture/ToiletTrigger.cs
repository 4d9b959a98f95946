namespace CornerOffice.Tower;

/// <summary>Turns a chair into a toilet. It heals heroes who have drunk something, one at a time.</summary>
public sealed class ToiletTrigger : Behaviour, ICollectible
{
    [Authored] private WorldSpaceSpringReveal? _pressKeyObject;

    private readonly List<CharacterMovement> _inReach = [];
    private OfficeChair _toiletSeat = null!;

    /// <summary>The first character within reach that needs the toilet or is sitting on it.</summary>
    private CharacterMovement? Claimant
    {
        get
        {
            foreach (var character in _inReach)
                if (character.CanPee || character.SittingOnChair == _toiletSeat) return character;
            return null;
        }
    }

    protected override void OnCreate() => _toiletSeat = RequireComponent<OfficeChair>();

    protected override void OnFrame()
    {
        _inReach.RemoveAll(static character => character == null || !character.Health.IsAlive);
        if (_pressKeyObject == null || Claimant is not { CanPee: true } claimant) return;
        if (claimant.Collector.Reaches(this)) _pressKeyObject.Prompt(claimant);
    }

    public void AddToListOfCollectingCharacters(CharacterMovement character) => _inReach.AddIfNotContained(character);
    public void RemoveFromListOfCollectingCharacters(CharacterMovement character) => _inReach.Remove(character);

    public void Collect(CharacterMovement character)
    {
        // As soon as one hero can use the toilet, it is ready for every hero within reach. So the others must be turned away here.
        if (character != Claimant) return;
        character.SitOnChair(_toiletSeat);
        if (character.SittingOnChair == _toiletSeat) character.TryPee();
    }

    public bool ReadyForCollection() => Claimant is { CanPee: true };
    public bool ImmediatelyCollect() => false;
    public float CollectRange() => 1;
    public Vector3 GetPosition() => Transform.Position;
}
