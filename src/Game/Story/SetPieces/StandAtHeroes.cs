namespace CornerOffice.Story;

/// <summary>
/// Moves a new object to the x position of the heroes. Story sequences create it at the pivot of a floor, which can be far from them.
/// </summary>
public sealed class StandAtHeroes : Behaviour
{
    protected override void OnCreate() => Transform.SetX(UnitManager.Instance.GetHeroCenter().X);
}
