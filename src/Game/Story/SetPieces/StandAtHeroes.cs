namespace CornerOffice.Story;

/// <summary>Moves an object sideways to the heroes, because sequences create objects at the pivot of a floor.</summary>
public sealed class StandAtHeroes : Behaviour
{
    protected override void OnCreate() => Transform.SetX(UnitManager.Instance.GetHeroCenter().X);
}
