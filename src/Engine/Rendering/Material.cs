namespace CornerOffice.Engine;

/// <summary>The look of a surface: a shader and the values that it reads.</summary>
public sealed class Material : DataAsset
{
    /// <summary>The name of the fragment shader that colours the surface, a file in the shaders' folder.</summary>
    public string shader = "lit";

    public Color color = Color.White;

    /// <summary>Light that the surface gives off by itself. Above 1 it glows.</summary>
    public Color emission = Color.Black;

    /// <summary>A colour that covers all others, even a model's own. Its alpha says how much.</summary>
    public Color wash = Color.Clear;

    public Texture? texture;

    [Authored] private Vector2 _textureScale = Vector2.One;

    /// <summary>Further values, which the shader reads by their names.</summary>
    public Dictionary<string, Vector4> values = [];

    public Material() { }

    /// <summary>Creates a copy that can be changed without changing the original.</summary>
    public Material(Material original) => CopyFrom(original);

    /// <summary>Copies all values of another material. Later changes to that one are not copied.</summary>
    public void CopyFrom(Material original)
    {
        Name = original.Name;
        shader = original.shader;
        color = original.color;
        emission = original.emission;
        wash = original.wash;
        texture = original.texture;
        TextureOffset = original.TextureOffset;
        TextureScale = original.TextureScale;
        values = new(original.values);
    }

    /// <summary>The material of renderers that have none: white and lit.</summary>
    public static Material Default { get; } = new() { Name = "Default" };

    /// <summary>
    /// Whether the material has values that can't differ between the instances of one draw call, so that it needs a call of its own.
    /// </summary>
    internal bool NeedsOwnCall => values.Count > 0 || texture != null;

    public Vector2 TextureOffset { get; set; }

    /// <summary>How often the texture repeats on each axis.</summary>
    public Vector2 TextureScale { get => _textureScale; set => _textureScale = value; }

    /// <summary>
    /// Returns the colour in which a surface with this material is drawn. <paramref name="own"/> is the surface's own colour, such as that
    /// of a model's part.
    /// </summary>
    public Color Tint(Color own)
    {
        var tinted = own * color;
        return wash.A > 0 ? Color.Lerp(tinted, wash.WithAlpha(tinted.A), wash.A) : tinted;
    }

    public Color GetColor(string name) => GetVector(name);
    public void SetColor(string name, Color value) => SetVector(name, value);
    public float GetFloat(string name) => GetVector(name).X;
    public void SetFloat(string name, float value) => SetVector(name, new(value, value, value, value));

    public Vector4 GetVector(string name) => name switch
    {
        "_Color" or "_Albedo" => color,
        "_EmissionColor" or "_Emission" => emission,
        _ => values.GetValueOrDefault(name),
    };

    public void SetVector(string name, Vector4 value)
    {
        switch (name)
        {
            case "_Color" or "_Albedo": color = value; break;
            case "_EmissionColor" or "_Emission": emission = value; break;
            default: values[name] = value; break;
        }
    }

    public bool HasProperty(string name) =>
        name is "_Color" or "_Albedo" or "_EmissionColor" or "_Emission" or "_MainTex" || values.ContainsKey(name);
}
