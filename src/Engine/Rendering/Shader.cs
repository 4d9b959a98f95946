namespace CornerOffice.Engine;

/// <summary>
/// Values by name that apply to all materials. Shaders see only those that <see cref="AtmosphereUniforms"/> passes on to them.
/// </summary>
public static class Shader
{
    [PerRun] private static readonly Dictionary<string, Vector4> _globals = [];

    public static void SetGlobalColor(string name, Color value) => _globals[name] = value;
    public static void SetGlobalFloat(string name, float value) => _globals[name] = new(value, value, value, value);

    public static Color GetGlobalColor(string name) => GetGlobalVector(name);
    public static Vector4 GetGlobalVector(string name) => _globals.GetValueOrDefault(name);

    internal static bool TryGetGlobal(string name, out Vector4 value) => _globals.TryGetValue(name, out value);
}
