namespace CornerOffice.Engine;

public enum LightType
{
    Point,
    Spot,

    /// <summary>Shines everywhere along its forward, and casts shadows.</summary>
    Directional,
}

/// <summary>Lights the surfaces around it.</summary>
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

    /// <summary>How far a point or spot light reaches.</summary>
    public float Range { get => _range; set => _range = value; }

    /// <summary>The whole opening of a spot light's cone, in degrees.</summary>
    public float SpotAngle { get => _spotAngle; set => _spotAngle = value; }

    protected override void OnEnable() => _active.Add(this);
    protected override void OnDisable() => _active.Remove(this);
}
