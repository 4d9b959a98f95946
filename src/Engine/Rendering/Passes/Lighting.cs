namespace CornerOffice.Engine;

/// <summary>Chooses the lights of a frame: one that casts shadows, and the nearest of the others.</summary>
internal static class Lighting
{
    private const float FarAway = 1000;

    public static void Fill(ref FrameBlock block, in View view, Vector3 eye)
    {
        var sun = FindSun();
        block.SunDirection = sun == null ? default : FrameData.Row(sun.Transform.Forward, 1);
        block.SunColor = sun == null ? default : Brightness(sun);

        var count = 0;
        Span<float> distances = stackalloc float[FrameBlock.MostLights];
        foreach (var light in Light.Active)
        {
            if (light == sun || light.Intensity <= 0) continue;
            var isDirectional = light.Type == LightType.Directional;
            if (!isDirectional && !view.Sees(light.Transform.Position, light.Range)) continue;
            Insert(ref block, light, isDirectional ? 0 : (light.Transform.Position - eye).Magnitude, distances, ref count);
        }
        block.LightCount = new(count, 0, 0, 0);
    }

    /// <summary>Keeps the nearest ones, in order; a farther one falls out when there are too many.</summary>
    private static void Insert(ref FrameBlock block, Light light, float distance, Span<float> distances, ref int count)
    {
        var at = count;
        while (at > 0 && distances[at - 1] > distance) at--;
        if (at == FrameBlock.MostLights) return;
        count = Math.Min(count + 1, FrameBlock.MostLights);
        for (var i = count - 1; i > at; i--)
        {
            distances[i] = distances[i - 1];
            block.LightPlaces[i] = block.LightPlaces[i - 1];
            block.LightColors[i] = block.LightColors[i - 1];
            block.LightCones[i] = block.LightCones[i - 1];
        }
        distances[at] = distance;
        Write(ref block, at, light);
    }

    private static void Write(ref FrameBlock block, int index, Light light)
    {
        var (position, forward) = (light.Transform.Position, light.Transform.Forward);
        block.LightColors[index] = Brightness(light);
        block.LightPlaces[index] = light.Type == LightType.Directional
            ? FrameData.Row(forward * -FarAway, FarAway * FarAway)
            : FrameData.Row(position, light.Range);
        block.LightCones[index] = FrameData.Row(forward, light.Type == LightType.Spot ? MathF.Cos(light.SpotAngle * Mathf.DegToRad / 2) : -2);
    }

    /// <summary>The brightest light that shines everywhere.</summary>
    private static Light? FindSun()
    {
        Light? sun = null;
        foreach (var light in Light.Active)
            if (light.Type == LightType.Directional && light.Intensity > 0 && (sun is null || light.Intensity > sun.Intensity)) sun = light;
        return sun;
    }

    private static Vector4 Brightness(Light light) => Air.Linear(light.Color) * light.Intensity;
}
