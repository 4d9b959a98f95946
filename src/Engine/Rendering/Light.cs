namespace CornerOffice.Engine;

public enum LightType
{
    Point,
    Spot,

    /// <summary>Shines on everything along its forward direction. The brightest one casts shadows.</summary>
    Directional,
}

/// <summary>A light that brightens the surfaces around it, or everywhere if it is directional.</summary>
public sealed class Light : Behaviour
{
    [PerRun] private static readonly List<Light> _active = [];

    [Authored] private LightType _type;
    [Authored] private Color _color = Color.White;
    [Authored] private float _intensity = 1;
    [Authored] private float _range = 5;
    [Authored] private float _spotAngle = 60;

    internal static List<Light> Active => _active;

    public LightType Type { get => _type; set => _type = value; }
    public Color Color { get => _color; set => _color = value; }
    public float Intensity { get => _intensity; set => _intensity = value; }

    /// <summary>The distance in units that a point or spot light reaches.</summary>
    public float Range { get => _range; set => _range = value; }

    /// <summary>The whole angle of a spot light's cone, in degrees.</summary>
    public float SpotAngle { get => _spotAngle; set => _spotAngle = value; }

    protected override void OnEnable() => _active.Add(this);
    protected override void OnDisable() => _active.Remove(this);
}
