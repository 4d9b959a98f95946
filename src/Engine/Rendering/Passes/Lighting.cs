namespace CornerOffice.Engine;

/// <summary>
/// Fills in the lights of a frame: one that casts shadows, a few more that shine everywhere, and many small ones. The small ones are
/// listed in the cells of a grid across the view, so that each surface is lit only by those that can reach it.
/// </summary>
internal static class Lighting
{
    private const float SmallestCell = 2.5f;

    /// <summary>
    /// The share of the grid's width that is in view. The rest is for lights that reach in from outside, and for things farther away.
    /// </summary>
    private const float ShareSeen = 0.6f;

    /// <summary>
    /// The factor for the range of small lights at the plain quality. They are brighter in return. Fewer of them reach the same pixel,
    /// which saves time.
    /// </summary>
    private const float PlainRange = 0.7f;

    private static readonly List<(float importance, Light light)> _lamps = [];

    public static void Fill(ref FrameBlock block, in ViewFrustum frustum, Camera camera)
    {
        var sun = FindSun();
        // The fourth component says whether the sun casts shadows.
        block.SunDirection = sun == null ? default : FrameData.Row(sun.Transform.Forward, Quality.Current.IsPlain ? 0 : 1);
        block.SunColor = sun == null ? default : Brightness(sun);

        LayGrid(ref block, camera);
        var skyCount = 0;
        var middle = camera.Transform.Position + camera.Transform.Forward * camera.PlayDistance;
        foreach (var light in Light.Active)
        {
            if (light == sun || light.Intensity <= 0) continue;
            if (light.Type == LightType.Directional)
            {
                if (skyCount == FrameBlock.MaxSkyLights) continue;
                block.SkyDirections[skyCount] = FrameData.Row(light.Transform.Forward, 0);
                block.SkyColors[skyCount++] = Brightness(light);
            }
            else if (frustum.Sees(light.Transform.Position, light.Range)) _lamps.Add((Importance(light, middle), light));
        }
        block.LightCount = new(skyCount, 0, 0, 0);
        AddLamps(ref block);
    }

    /// <summary>
    /// Adds the small lights. If there are too many, only the nearest and brightest are used. The most important come last, because a
    /// full cell drops the light that was added first.
    /// </summary>
    private static void AddLamps(ref FrameBlock block)
    {
        _lamps.Sort(static (a, b) => (a.importance, a.light.InstanceId).CompareTo((b.importance, b.light.InstanceId)));
        var first = Math.Max(0, _lamps.Count - FrameBlock.MaxLights);
        for (var i = first; i < _lamps.Count; i++) Add(ref block, _lamps[i].light, i - first);
        _lamps.Clear();
    }

    private static float Importance(Light light, Vector3 middle) =>
        light.Intensity * light.Range / (light.Range + Vector3.Distance(light.Transform.Position, middle));

    /// <summary>
    /// Places the grid in the plane that the camera faces most directly: upright for a view from the side, flat for one from above.
    /// </summary>
    private static void LayGrid(ref FrameBlock block, Camera camera)
    {
        for (var i = 0; i < FrameBlock.Cells; i++) block.LightCells[i] = LightCell.Empty;

        var isFlat = camera.LooksDown;
        var middle = camera.Transform.Position + camera.Transform.Forward * camera.PlayDistance;
        var size = MathF.Max(SmallestCell, camera.HeightSeenAt(middle) * camera.Aspect / (FrameBlock.CellsAcross * ShareSeen));
        var (x, y) = (middle.X, isFlat ? middle.Z : middle.Y);
        block.LightGrid = new(x - size * FrameBlock.CellsAcross / 2, y - size * FrameBlock.CellsUp / 2, size, isFlat ? 1 : 0);
    }

    private static void Add(ref FrameBlock block, Light light, int index)
    {
        var position = light.Transform.Position;
        var forward = light.Transform.Forward;
        var isPlain = Quality.Current.IsPlain;
        var range = light.Range * (isPlain ? PlainRange : 1);
        block.LightPlaces[index] = FrameData.Row(position, range);
        block.LightColors[index] = Brightness(light) / (isPlain ? PlainRange : 1);
        // Instead of a cosine, -2 stands for a light that shines in all directions.
        block.LightCones[index] =
            FrameData.Row(forward, light.Type == LightType.Spot ? MathF.Cos(light.SpotAngle * Mathf.DegToRad / 2) : -2);

        var grid = block.LightGrid;
        var (x, y) = ((position.X - grid.X) / grid.Z, ((grid.W > 0 ? position.Z : position.Y) - grid.Y) / grid.Z);
        var reach = range / grid.Z;
        var (left, right) = (Math.Max(0, (int)(x - reach)), Math.Min(FrameBlock.CellsAcross - 1, (int)(x + reach)));
        var (low, high) = (Math.Max(0, (int)(y - reach)), Math.Min(FrameBlock.CellsUp - 1, (int)(y + reach)));
        for (var row = low; row <= high; row++)
            for (var column = left; column <= right; column++)
            {
                var gap = new Vector2(x - Mathf.Clamp(x, column, column + 1), y - Mathf.Clamp(y, row, row + 1));
                if (gap.Magnitude < reach) block.LightCells[row * FrameBlock.CellsAcross + column].Add(index);
            }
    }

    /// <summary>Returns the brightest directional light, or null if there is none.</summary>
    private static Light? FindSun()
    {
        Light? sun = null;
        foreach (var light in Light.Active)
            if (light.Type == LightType.Directional && light.Intensity > 0 && (sun is null || light.Intensity > sun.Intensity)) sun = light;
        return sun;
    }

    private static Vector4 Brightness(Light light) => AtmosphereUniforms.Linear(light.Color) * light.Intensity;
}
