namespace CornerOffice.Abilities;

/// <summary>What the second button does when the special meter is full.</summary>
public sealed class SpecialAbilityMovementState : DataAsset
{
    /// <summary>Null for a special without a move. Its icon and cooldown serve the meter.</summary>
    public CharacterMovementState? movementState;

    /// <summary>On the meter, while it is ready.</summary>
    [TextKey] public string movementName = "";

    /// <summary>On the career's page.</summary>
    public LocalisedString shortDescriptionKey = new();

    public bool slowDownTime;

    /// <summary>Frees the hero of everything that sticks in it, instead of playing the move.</summary>
    public bool clearEmbeddedObjects;

    public string LocalisedName => Texts.Get(movementName);
    public string ShortDescription => shortDescriptionKey.Localise();

    /// <summary>The move's own, if there is one.</summary>
    public string Description => movementState?.LocalisedDescription ?? ShortDescription;
}
