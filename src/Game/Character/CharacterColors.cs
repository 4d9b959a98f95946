namespace CornerOffice.Character;

/// <summary>The colours of a figure.</summary>
public class CharacterColors : Behaviour
{
    /// <summary>Whether a corpse has its last colour.</summary>
    public bool HasFinishedFading { get; private set; }

    /// <summary>Lights up for a moment. A negative duration is the usual one.</summary>
    public void Flash(bool coffeeGlow, float duration) { }

    /// <summary>Takes the colour of a corpse.</summary>
    public void Fade() => HasFinishedFading = true;
}
