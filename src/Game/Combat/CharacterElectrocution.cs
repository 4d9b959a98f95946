namespace CornerOffice.Combat;

/// <summary>Electricity in a body.</summary>
public sealed class CharacterElectrocution : Behaviour
{
    /// <summary>False when it is too much to be stored.</summary>
    public bool Electrocute(int damageAmount) => true;

    /// <summary>Lets it out, which may hurt.</summary>
    public void ReleaseElectricity(bool dealDamage) { }
}
