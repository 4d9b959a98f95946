namespace CornerOffice.Abilities;

/// <summary>Answers what the passive abilities of the heroes change. Ask <c>HasInstance</c> first: without it nobody has any.</summary>
public sealed class PassiveManager : SingletonBehaviour<PassiveManager>
{
    public bool AreOdoursToxic(Hero? hero) => throw new NotImplementedException();
    public bool HasBigHead(Hero? hero) => throw new NotImplementedException();
}
