namespace CornerOffice.Abilities;

/// <summary>What the players' passive abilities change.</summary>
public class PassiveManager : SingletonBehaviour<PassiveManager>
{
    public bool AreOdoursToxic(Hero? hero) => throw new NotImplementedException();
    public bool HasBigHead(Hero? hero) => throw new NotImplementedException();
}
