/*
 * Checks which colour profile the scene shows while a hero changes floors, while a storm passes
 * and when a profile is requested by name. The tests start a tower run, trigger a blend through
 * the hero's position or the controller, let the stage run, and compare the global light and fog
 * with the profile asset. A blend needs time, so the length of each run decides whether the test
 * sees its middle or its end.
 */
namespace CornerOffice.Tests.Presentation;

public sealed class ColorsControllerTests : IDisposable
{
    private readonly Stage _stage = new();

    public ColorsControllerTests() => TowerRun.Begin(_stage.Run);

    private static ColorsController Colors => ColorsController.Instance;

    public void Dispose() => _stage.End();

    [Fact]
    public void TheLookFollowsTheHeroUpButNotDownAgain()
    {
        AssertShows("Post Room");

        EnterArchive();
        // Half of the blend is over after 1.5 seconds, so it lasts about 3. The further 1.7
        // seconds bring the total to 3.2, just past its end.
        _stage.Run(1.5f);
        var halfway = Color.Lerp(Look("Post Room").ambientLight, Look("Archive").ambientLight, 0.5f);
        Assert.Equal(halfway.R, RenderSettings.AmbientLight.R, 0.01);
        _stage.Run(1.7f);
        AssertShows("Archive");

        TowerRun.Put(TowerRun.Hero(), new(0, TowerRun.Floors[0].Bottom, 0));
        _stage.Run(0.3f);
        AssertShows("Archive");
    }

    [Fact]
    public void AStormComesAndGoesWithItsLookAndPostProcessing()
    {
        // The level's own grading is the one volume that isn't global. Single also fails the test
        // if the scene has none or several.
        var levelGrading = Scenes.FindAll<PostProcessVolume>().Single(volume => !volume.IsGlobal);
        var rain = Scenes.FindObject("Rain")!.RequireComponent<ParticleSystem>();
        EnterArchive();

        Colors.StartTransition(TowerRun.Floors[1], Look("Roof"), speed: 4);
        _stage.Run(0.4f);
        // The blend at speed 4 must be over after 0.4 seconds, because this check also fails
        // during a transition.
        AssertShows("Roof");
        Assert.True(rain.IsPlaying && StormSystem.HasInstance && levelGrading.Weight == 0);
        // The rain falls for 23 units, so it ends on the floor.
        Assert.Equal(TowerRun.Floors[1].Bottom + 23, rain.Transform.Position.Y);

        Colors.StartTransition(floor: null, Look("Post Room"), speed: 4);
        _stage.Run(0.4f);
        AssertShows("Post Room");
        Assert.False(rain.IsPlaying || StormSystem.Instance.GameObject.ActiveSelf);
        // Comparing the whole list shows two things: the level's grading has its weight back, and
        // no storm volume still contributes.
        Assert.Equal([levelGrading], Scenes.FindAll<PostProcessVolume>().Where(volume => volume.Weight > 0));
    }

    /// <summary>The scene begins with the profile Post Room, so a request for Post Room finds the profile but starts no blend.</summary>
    [Theory]
    [InlineData("Lobby", true)]
    [InlineData("lobby", false)]
    [InlineData("Post Room", false)]
    public void AColorProfileIsFoundOnlyByItsExactName(string name, bool blends)
    {
        Colors.TryTransitionToColorProfileWithName(name);

        Assert.Equal(blends, Colors.Transitioning);
    }

    private static ColorsProfile Look(string name) => Assets.Find<ColorsProfile>(name)!;

    private void EnterArchive()
    {
        // The units are copied to a list first, so destroying them can't disturb the query that
        // finds them. With the staff gone, the hero arrives on an empty floor.
        foreach (var unit in TowerRun.Floors.SelectMany(TowerRun.StaffOn).ToList()) EngineObject.Destroy(unit.GameObject);
        TowerRun.Put(TowerRun.Hero(), new(0, TowerRun.Floors[1].Bottom, 0));
        _stage.Frame();
    }

    /// <summary>
    /// Compares the light as hex text, which ignores tiny rounding differences, but demands the
    /// exact fog colour.
    /// </summary>
    private static void AssertShows(string name)
    {
        Assert.False(Colors.Transitioning);
        Assert.Equal(Look(name).ambientLight.ToHex(), RenderSettings.AmbientLight.ToHex());
        Assert.Equal(Look(name).shaderVariableProfileToBlendTo.fogColor, Shader.GetGlobalColor("FogColor"));
    }
}
