namespace CornerOffice.Weapons;

/// <summary>A weapon that can be picked up. The nearest hero gets its move, at the end of the list of primary moves.</summary>
public sealed class WeaponCollectable : Behaviour, ICollectible
{
    /// <summary>Seconds until the weapon can be picked up.</summary>
    public float delay = 1;

    [Authored] private CharacterMovementState _weaponState = null!;
    [Authored] private float _collectRange = 1;
    [Authored] private EffectSoundBank? _sound;
    [Authored] private PickUpNote? _note;

    private bool _isCollected;

    protected override void OnFrame()
    {
        if (delay > 0) delay -= Time.Delta;
    }

    public void Collect(CharacterMovement character)
    {
        if (_isCollected || character.Unit.ControllingPlayer is null) return;
        Log.Info("Use Present");
        Use(character);
        _sound.Play(Transform.Position);
    }

    public void Use(CharacterMovement character)
    {
        _isCollected = true;
        character.Unit.ControllingPlayer?.Abilities.AddMoveToPrimaryMoveList(_weaponState);
        if (_note != null) _note.ShowOver(character, _weaponState.LocalisedName);
        Destroy(GameObject);
    }

    public bool ImmediatelyCollect() => true;
    public bool GoesToNearest => true;
    public bool ReadyForCollection() => true;
    public float CollectRange() => delay > 0 ? -1 : _collectRange;
    public Vector3 GetPosition() => Transform.Position;

    // Never called, because ImmediatelyCollect returns true.
    public void AddToListOfCollectingCharacters(CharacterMovement character) => throw new NotImplementedException();
    public void RemoveFromListOfCollectingCharacters(CharacterMovement character) => throw new NotImplementedException();
}
