/*
 * Keeps the roof light disabled until ReachedTopOfBuilding is called, then brightens it a little
 * each frame up to its target. The height is read from the level generator only on request, so
 * UpdateHeight has to be called again after the tower's height changes.
 */
namespace CornerOffice.Presentation;

/// <summary>The sunlight over the roof, which is off until the heroes get there.</summary>
public sealed class SunLightOnTopOfBuilding : SingletonBehaviour<SunLightOnTopOfBuilding>
{
    private const float HeightAboveTower = 12.3f;
    private const float Depth = 1.3f;

    [Authored] private float _targetIntensity = 2;

    private Light _light = null!;
    private bool _reachedTopOfBuilding;

    private static float Height => (LevelGenerator.HasInstance ? LevelGenerator.Instance.TowerHeight : 0) + HeightAboveTower;

    protected override void OnCreate()
    {
        base.OnCreate();
        _light = RequireComponent<Light>();
        _light.Intensity = 0;
        _light.Enabled = false;
    }

    protected override void OnFrame()
    {
        // Intensity rises by 1 per second, so the default target of 2 takes two seconds.
        if (_reachedTopOfBuilding) _light.Intensity = Mathf.MoveTowards(_light.Intensity, _targetIntensity, Time.Delta);
    }

    public void UpdateHeight() => Transform.Position = new(0, Height, Depth);

    public void ReachedTopOfBuilding()
    {
        Log.Info($"Reached rooftop {Height}");
        _light.Intensity = 0;
        _light.Enabled = true;
        _reachedTopOfBuilding = true;
    }
}
