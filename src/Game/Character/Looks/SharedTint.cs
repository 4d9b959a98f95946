namespace CornerOffice.Character;

/// <summary>
/// The material that some parts of a character share. While they light up or go grey, they wear a copy of it that only they
/// have.
/// </summary>
internal sealed class SharedTint
{
    private static readonly Color _grey = new(0.4f, 0.39f, 0.44f);

    private readonly List<Renderer> _renderers = [];
    private Material _material = Material.Default;
    private Material? _changed;

    /// <summary>Seen once it is put on.</summary>
    public Material Material
    {
        get => _material;
        set => (_material, _changed) = (value, null);
    }

    public void Add(Renderer renderer) => _renderers.Add(renderer);

    public bool Contains(Renderer renderer) => _renderers.Contains(renderer);

    public void PutOn() => Wear(_material);

    /// <summary>From its own light toward another.</summary>
    public void Glow(Color light, float share)
    {
        var changed = _changed ??= new(_material);
        changed.emission = Color.Lerp(_material.emission, light, share);
        Wear(changed);
    }

    /// <summary>From its own colour toward grey, and from its own light toward another.</summary>
    public void Fade(Color light, float share)
    {
        Glow(light, share);
        _changed!.wash = _grey.WithAlpha(Mathf.Clamp01(share));
    }

    private void Wear(Material material)
    {
        foreach (var renderer in _renderers)
            if (renderer != null) renderer.SharedMaterial = material;
    }
}
