namespace CornerOffice.Engine;

/// <summary>A component that draws something in the scene.</summary>
public abstract class Renderer : Behaviour
{
    [PerRun] private static readonly List<Renderer> _active = [];

    [Authored] private List<Material> _materials = [];
    [Authored] private bool _castsShadows = true;

    private int _slot;
    private bool _ownsMaterials;

    internal static List<Renderer> Active => _active;

    /// <summary>
    /// The first material, as a copy for this renderer alone, so that changes affect nothing else. A material that is set here replaces
    /// all materials, and isn't copied.
    /// </summary>
    public Material Material
    {
        get => Materials[0];
        set => Materials = [value];
    }

    /// <summary>The first material, without a copy. Changes affect all renderers that use it. Setting it replaces all materials.</summary>
    public Material SharedMaterial
    {
        get => _materials.Count > 0 ? _materials[0] : Material.Default;
        set
        {
            if (_materials.Count != 1) _materials = [value];
            _materials[0] = value;
            _ownsMaterials = false;
        }
    }

    /// <summary>All materials, as copies for this renderer alone. Materials that are set here aren't copied.</summary>
    public IReadOnlyList<Material> Materials
    {
        get
        {
            if (!_ownsMaterials) SharedMaterials = SharedMaterials.Select(m => new Material(m)).ToArray();
            _ownsMaterials = true;
            return _materials;
        }
        set
        {
            SharedMaterials = value;
            _ownsMaterials = true;
        }
    }

    public IReadOnlyList<Material> SharedMaterials
    {
        get => _materials.Count > 0 ? _materials : [Material.Default];
        set
        {
            _materials = [.. value];
            _ownsMaterials = false;
        }
    }

    public bool CastsShadows { get => _castsShadows; set => _castsShadows = value; }

    /// <summary>The bounds in world space.</summary>
    public abstract Bounds Bounds { get; }

    protected override void OnEnable()
    {
        _slot = _active.Count;
        _active.Add(this);
    }

    protected override void OnDisable()
    {
        _active[_slot] = _active[^1];
        _active[_slot]._slot = _slot;
        _active.RemoveAt(_active.Count - 1);
    }

    /// <summary>Adds what can be seen to the frame.</summary>
    internal abstract void Draw(FrameData frame);
}
