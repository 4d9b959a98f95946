namespace CornerOffice.Weapons;

/// <summary>The weapons in a character's hands.</summary>
public class CharacterWeaponVisibility : Behaviour;
