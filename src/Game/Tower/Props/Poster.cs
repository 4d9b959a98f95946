namespace CornerOffice.Tower;

/// <summary>A random poster that hangs slightly crooked.</summary>
public sealed class Poster : Behaviour
{
    private const float MaxTiltDegrees = 6;

    [Authored] private Material[] _upperPosters = [];

    /// <summary>The posters for lower floors. If there are none, the upper ones are used.</summary>
    [Authored] private Material[] _lowerPosters = [];

    [Authored] private bool _isUpperLevel;

    protected override void OnBegin()
    {
        var posters = !_isUpperLevel && _lowerPosters.Length > 0 ? _lowerPosters : _upperPosters;
        if (posters.Length > 0) RequireComponent<Renderer>().SharedMaterial = RandomUtils.Choose(posters);
        Transform.LocalRotation *= Quaternion.Euler(0, 0, Random.Range(-MaxTiltDegrees, MaxTiltDegrees));
    }
}
