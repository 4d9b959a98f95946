namespace CornerOffice.Presentation;

/// <summary>
/// Makes an object appear with three times its usual glow, which then falls to normal. On request, the glow fades out completely.
/// </summary>
public sealed class GlowAtStart : Behaviour
{
    /// <summary>Seconds until the glow is normal. Fading out takes twice as long.</summary>
    [Authored] private float _glowDuration = 0.4f;

    [Authored] private string _emissionColorName = "_EmissionColor";

    private Renderer _renderer = null!;
    private Material _targetMaterial = null!;
    private Color _emissionColor;
    private float _counter;
    private bool _fadeToNoEmission;

    protected override void OnBegin()
    {
        _renderer = RequireComponentInChildren<Renderer>();
        _targetMaterial = _renderer.SharedMaterial;
        _emissionColor = _targetMaterial.GetColor(_emissionColorName);
    }

    protected override void OnFrame()
    {
        _counter += Time.Delta;
        if (_fadeToNoEmission) DieAway(_counter / _glowDuration);
        else Settle(_counter / _glowDuration);
    }

    public void FadeToNoEmission()
    {
        _fadeToNoEmission = true;
        _counter = 0;
        Enabled = true;
    }

    private void Settle(float progress)
    {
        Enabled = progress < 1;
        if (Enabled) SetGlow(_emissionColor * (3 - 2 * progress));
        else _renderer.SharedMaterial = _targetMaterial;
    }

    private void DieAway(float progress)
    {
        Enabled = progress < 2;
        SetGlow(Enabled ? _emissionColor * (1 - 0.5f * progress) : Color.Black);
    }

    private void SetGlow(Color glow) => _renderer.Material.SetColor(_emissionColorName, glow);
}
