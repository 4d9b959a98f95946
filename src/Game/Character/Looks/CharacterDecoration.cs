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

/// <summary>Marks something that only some characters wear. Their archetype decides, or the level for googly eyes.</summary>
public sealed class CharacterDecoration : Behaviour
{
    public DecorationType type;
}
