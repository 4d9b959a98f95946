namespace CornerOffice.Presentation;

/// <summary>Sets the values that all materials use, and blends them from one profile to another.</summary>
public sealed class GlobalShaderVariables : SingletonBehaviour<GlobalShaderVariables>
{
    /// <summary>The tint of everything that is lit, except characters.</summary>
    [Authored] private Color _levelColor = Color.White;
    [Authored] private Color _fogColor = Color.White;

    /// <summary>A colour that is added to surfaces that face up, except those of characters.</summary>
    [Authored] private Color _upwardSurfaceColor = Color.Black;
    [Authored] private Color _posterEmissionColor = Color.Black;

    /// <summary>The z position at which the fog begins.</summary>
    [Authored] private float _fogStart;

    /// <summary>The distance from <see cref="_fogStart"/> to where the fog is thickest.</summary>
    [Authored] private float _fogDistance = 8;

    /// <summary>How much the fog hides where it is thickest, from 0 to 1.</summary>
    [Authored] private float _fogMultiplier;

    private IEnumerator? _blendRoutine;

    protected override void OnBegin() => UpdateShaderVariables();

    /// <summary>Starts a blend to a profile. The speed is in blends per second.</summary>
    public void TransitionToProfile(GlobalShaderVariableProfile profileToBlendTo, float speed) =>
        StartRoutine(RoutineUtils.Assign(this, ref _blendRoutine, BlendToProfile(profileToBlendTo, speed)));

    /// <summary>Applies a profile at once.</summary>
    public void Show(GlobalShaderVariableProfile profile) => Mix(profile, profile, 0);

    public void UpdateShaderVariables()
    {
        Shader.SetGlobalColor("LevelColor", _levelColor);
        Shader.SetGlobalColor("FogColor", _fogColor);
        Shader.SetGlobalColor("UpwardColor", _upwardSurfaceColor);
        Shader.SetGlobalColor("PosterEmissionColor", _posterEmissionColor);
        Shader.SetGlobalFloat("FogDistance", _fogDistance);
        Shader.SetGlobalFloat("FogStart", _fogStart);
        Shader.SetGlobalFloat("FogMultiplier", _fogMultiplier);
    }

    private IEnumerator BlendToProfile(GlobalShaderVariableProfile profile, float speed)
    {
        var start = RecordValues();
        for (var completion = 0f; completion < 1; completion += speed * Time.Delta)
        {
            Mix(start, profile, completion);
            yield return null;
        }
        Show(profile);
    }

    private GlobalShaderVariableProfile RecordValues() => new()
    {
        levelColor = _levelColor,
        fogColor = _fogColor,
        upwardSurfaceColor = _upwardSurfaceColor,
        posterEmissionColor = _posterEmissionColor,
        fogStart = _fogStart,
        fogDistance = _fogDistance,
        fogMultiplier = _fogMultiplier,
    };

    private void Mix(GlobalShaderVariableProfile from, GlobalShaderVariableProfile to, float amount)
    {
        _levelColor = Color.Lerp(from.levelColor, to.levelColor, amount);
        _fogColor = Color.Lerp(from.fogColor, to.fogColor, amount);
        _upwardSurfaceColor = Color.Lerp(from.upwardSurfaceColor, to.upwardSurfaceColor, amount);
        _posterEmissionColor = Color.Lerp(from.posterEmissionColor, to.posterEmissionColor, amount);
        _fogStart = Mathf.Lerp(from.fogStart, to.fogStart, amount);
        _fogDistance = Mathf.Lerp(from.fogDistance, to.fogDistance, amount);
        _fogMultiplier = Mathf.Lerp(from.fogMultiplier, to.fogMultiplier, amount);
        UpdateShaderVariables();
    }
}
