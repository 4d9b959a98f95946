namespace CornerOffice.Combat;

/// <summary>Burns its character.</summary>
public sealed class CharacterOnFire : Behaviour
{
    public bool IsBurning => false;
    public void StartBurning(float time, Unit? attacker, Unit unit) { }
}
