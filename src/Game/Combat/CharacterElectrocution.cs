namespace CornerOffice.Combat;

/// <summary>Electricity in a body.</summary>
public class CharacterElectrocution : Behaviour;
