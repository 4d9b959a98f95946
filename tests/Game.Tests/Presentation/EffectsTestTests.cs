/*
 * Clicks at a known spot in front of the camera rig and checks that one explosion appears there
 * and is gone about four seconds later.
 */
namespace CornerOffice.Tests.Presentation;

public sealed class EffectsTestTests
{
    [Fact]
    public void AClickSetsOffOneExplosionWhereThePointerIs()
    {
        using var stage = new Stage();
        EngineObject.Instantiate(Assets.Find<GameObject>("camera-rig")!);
        new GameObject("Bench").AddComponent<EffectsTest>().explosionPrefab = Assets.Find<Explosion>("explosion");
        stage.Frame();

        var place = new Vector3(2, 3, 0);
        // Projects the world position to the screen, so the click must be converted back to the
        // same place.
        stage.Hands.PointAt((Vector2)Camera.Main!.WorldToScreenPoint(place));
        stage.Hands.Hold(MouseControl.LeftButton);
        // The button stays down for several frames, yet one explosion is allowed.
        stage.Run(0.1f);
        var explosion = Assert.Single(Scenes.FindAll<Explosion>());
        Assert.True(Vector3.Distance(place, explosion.Transform.Position) < 0.1f);
        stage.Run(4.1f);
        Assert.Empty(Scenes.FindAll<Explosion>());
        Assert.Empty(stage.Errors);
    }
}
