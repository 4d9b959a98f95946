namespace CornerOffice.Presentation;

/// <summary>
/// The flame of a burning object. It also requests sparks from time to time, but <see cref="EffectsController"/> shows no particles.
/// </summary>
public sealed class BurningObject : Behaviour
{
    /// <summary>The average time between two requests for a spark, in seconds.</summary>
    [Authored] private float _rate = 0.33f;
    [Authored] private float _yOffset = 0.2f;
    [Authored] private Material? _sharedMaterial;

    private float _counter;

    protected override void OnBegin() => _counter = Random.Value * _rate;

    protected override void OnFrame()
    {
        _counter += Time.Delta;
        if (_counter <= _rate) return;
        _counter -= _rate * Random.Range(0.75f, 1.25f);
        EffectsController.MakeFireSparkParticles(count: 1, Transform.Position.PlusY(_yOffset), new(1, 1), explosionForce: 1);
    }

    public void Setup()
    {
        if (!TryGetComponent<Renderer>(out var flame))
        {
            Log.Info("Burning Object Mesh Renderer is missing");
            return;
        }
        if (_sharedMaterial != null) flame.SharedMaterial = _sharedMaterial;
        flame.Enabled = true;
    }
}
