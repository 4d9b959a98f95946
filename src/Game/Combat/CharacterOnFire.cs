namespace CornerOffice.Combat;

/// <summary>Burns its character.</summary>
public class CharacterOnFire : Behaviour
{
    public bool IsBurning => throw new NotImplementedException();
}
