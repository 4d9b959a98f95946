namespace CornerOffice.Character;

/// <summary>Shows by colour whose side a character is on, and by light what happens to it: hits, powers, death.</summary>
public sealed class CharacterColors : Behaviour
{
    /// <summary>The colour of the numbers that rise from this character.</summary>
    public Color DamageNumberColor => throw new NotImplementedException();

    /// <summary>The corpse has gone grey and may be taken away.</summary>
    public bool FinishedFading { get; private set; }

    /// <summary>Takes the colours of the side on which the character is now; seen after the next flash.</summary>
    public void AssignColors(Unit unit) => throw new NotImplementedException();

    /// <summary>Takes the colours of a player.</summary>
    public void SetColorConfig(VontelColorConfig config) => throw new NotImplementedException();

    /// <summary>Lights up white for a moment; a hero full of coffee goes on glowing.</summary>
    public void Flash(bool coffeeGlow = false, float overrideDuration = -1) { }

    /// <summary>Grows bright, and stays so until the next flash.</summary>
    public void GrowBrighter() => throw new NotImplementedException();

    /// <summary>Goes grey for good.</summary>
    public void Fade() => FinishedFading = true;

    public void ResetColors() => throw new NotImplementedException();

    /// <summary>Gives something that was just attached, such as a weapon, the character's colours.</summary>
    public void SetupColors(GameObject attached) => throw new NotImplementedException();

    public void RegisterRecolorObject(CharacterRecolorObject recolorObject) => throw new NotImplementedException();
    public void RemoveRecolorObject(CharacterRecolorObject recolorObject) => throw new NotImplementedException();
}
