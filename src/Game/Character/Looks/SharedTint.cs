namespace CornerOffice.Character;

/// <summary>A material that several parts of a character share. While they light up or turn grey, they use a copy of it.</summary>
internal sealed class SharedTint
{
    private static readonly Color _grey = new(0.4f, 0.39f, 0.44f);

    private readonly List<Renderer> _renderers = [];
    private Material _material = Material.Default;
    private Material? _changed;

    /// <summary>
    /// The shared material. Setting it changes nothing on the screen until <see cref="PutOn"/>, <see cref="Glow"/> or <see cref="Fade"/>
    /// is called.
    /// </summary>
    public Material Material
    {
        get => _material;
        set => (_material, _changed) = (value, null);
    }

    public void Add(Renderer renderer) => _renderers.Add(renderer);

    public bool Contains(Renderer renderer) => _renderers.Contains(renderer);

    public void PutOn() => Wear(_material);

    /// <summary>Blends the material's glow with a light. The light's share is from 0 to 1.</summary>
    public void Glow(Color light, float share)
    {
        var changed = _changed ??= new(_material);
        changed.emission = Color.Lerp(_material.emission, light, share);
        Wear(changed);
    }

    /// <summary>Blends the material's colour with grey, and its glow with a light.</summary>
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
