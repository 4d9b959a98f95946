namespace CornerOffice.Tower;

/// <summary>One of several posters, hung a little crooked.</summary>
public sealed class Poster : Behaviour
{
    private const float MostTiltDegrees = 6;

    [Authored] private Material[] _upperPosters = [];

    /// <summary>For the lower floors. Without any, they get the upper ones.</summary>
    [Authored] private Material[] _lowerPosters = [];
    [Authored] private bool _isUpperLevel;

    protected override void OnBegin()
    {
        var posters = !_isUpperLevel && _lowerPosters.Length > 0 ? _lowerPosters : _upperPosters;
        if (posters.Length > 0) RequireComponent<Renderer>().SharedMaterial = RandomUtils.Choose(posters);
        Transform.LocalRotation *= Quaternion.Euler(0, 0, Random.Range(-MostTiltDegrees, MostTiltDegrees));
    }
}
