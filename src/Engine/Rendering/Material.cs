namespace CornerOffice.Engine;

/// <summary>How a surface looks: a shader and the values it reads.</summary>
public sealed class Material : DataAsset
{
    /// <summary>The file in the shaders' folder that colours the surface.</summary>
    public string shader = "lit";

    public Color color = Color.White;

    /// <summary>Light of its own, whatever shines on it; above 1 it glows.</summary>
    public Color emission = Color.Black;

    /// <summary>Covers all colours, a model's own too, as far as its alpha says.</summary>
    public Color wash = Color.Clear;

    public Texture? texture;

    [Authored] private Vector2 _textureScale = Vector2.One;

    /// <summary>Further numbers that the shader reads by name.</summary>
    public Dictionary<string, Vector4> values = [];

    public Material() { }

    /// <summary>A copy that can be changed alone.</summary>
    public Material(Material original) => CopyFrom(original);

    /// <summary>Looks from now on as another does at present.</summary>
    public void CopyFrom(Material original)
    {
        Name = original.Name;
        (shader, color, emission, texture) = (original.shader, original.color, original.emission, original.texture);
        wash = original.wash;
        (TextureOffset, TextureScale) = (original.TextureOffset, original.TextureScale);
        values = new(original.values);
    }

    /// <summary>For renderers without a material: white, lit.</summary>
    public static Material Default { get; } = new() { Name = "Default" };

    /// <summary>Whether its values go beyond those that things drawn together can each have.</summary>
    internal bool NeedsOwnCall => values.Count > 0 || texture != null;

    public Vector2 TextureOffset { get; set; }

    /// <summary>How often the texture repeats.</summary>
    public Vector2 TextureScale { get => _textureScale; set => _textureScale = value; }

    /// <summary>What a surface with a colour of its own looks like in this material.</summary>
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
