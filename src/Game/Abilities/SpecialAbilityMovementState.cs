namespace CornerOffice.Abilities;

/// <summary>A special move, which the secondary attack button plays when the special meter is full.</summary>
public sealed class SpecialAbilityMovementState : DataAsset
{
    /// <summary>The state that the hero plays, or null for a special without one. The meter uses the state's icon and cooldown.</summary>
    public CharacterMovementState? movementState;

    /// <summary>The name that the meter shows.</summary>
    [TextKey] public string movementName = "";

    /// <summary>The description on the career's page.</summary>
    public LocalisedString shortDescriptionKey = new();

    public bool slowDownTime;

    /// <summary>Whether the special removes everything that sticks in the hero, instead of playing the state.</summary>
    public bool clearEmbeddedObjects;

    public string LocalisedName => Texts.Get(movementName);
    public string ShortDescription => shortDescriptionKey.Localise();

    /// <summary>The description of the movement state, or the short description if there is no state.</summary>
    public string Description => movementState?.LocalisedDescription ?? ShortDescription;
}
