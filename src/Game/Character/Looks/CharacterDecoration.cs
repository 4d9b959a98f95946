namespace CornerOffice.Character;

/// <summary>The kinds of things that a character can wear.</summary>
public enum DecorationType
{
    None,
    Tie,
    BrainChip,
    LabCoat,
    GooglyEyes,
}

/// <summary>
/// Marks something that only some characters wear. A hero's archetype decides whether the hero wears it. For googly eyes, the level
/// decides.
/// </summary>
public sealed class CharacterDecoration : Behaviour
{
    public DecorationType type;
}
