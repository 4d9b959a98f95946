namespace CornerOffice.Story;

/// <summary>Moves what a sequence has spawned at a floor's pivot sideways, to where the heroes are.</summary>
public sealed class StandAtHeroes : Behaviour
{
    protected override void OnCreate() => Transform.SetX(UnitManager.Instance.GetHeroCenter().X);
}
