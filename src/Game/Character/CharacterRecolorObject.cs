namespace CornerOffice.Character;

/// <summary>A part with colours of its own, such as a weapon or the tie, that changes and fades with its character.</summary>
public sealed class CharacterRecolorObject : Behaviour
{
    public bool IsTie => throw new NotImplementedException();

    public void RegisterCharacterColors(CharacterColors colors) => throw new NotImplementedException();
}
