namespace CornerOffice.Presentation;

/// <summary>Switches through its materials at irregular intervals, and sometimes very fast, like the lights of a busy machine.</summary>
public sealed class BlinkingRendererTwoMaterials : Behaviour
{
    private const float BurstChance = 0.2f;

    /// <summary>The average time between two switches in seconds, apart from the very fast ones.</summary>
    [Authored] private float _blinkRate = 1.5f;

    /// <summary>The fraction of <see cref="_blinkRate"/> by which an interval can be shorter or longer, from 0 to 1.</summary>
    [Authored] private float _blinkVariance = 0.4f;
    [Authored] private Material[] _materials = [];

    private Renderer _renderer = null!;
    private IEnumerator? _blinking;
    private int _blinkCount;

    protected override void OnCreate()
    {
        _renderer = RequireComponent<Renderer>();
        _blinkCount = Random.Range(0, _materials.Length);
        _renderer.SharedMaterial = _materials[_blinkCount];
    }

    protected override void OnEnable() => StartRoutine(RoutineUtils.Assign(this, ref _blinking, Blink()));

    public void SetPrimaryMaterial(Material material) => _materials[0] = material;
    public void SetSecondMaterial(Material material) => _materials[1] = material;
    public void SetBlinkRate(float rate) => _blinkRate = rate;

    private IEnumerator Blink()
    {
        while (true)
        {
            yield return Wait.Seconds(_blinkRate * (1 + _blinkVariance * Random.Range(-1f, 1f)));
            Advance();
            if (!RandomUtils.Chance(BurstChance)) continue;
            for (var steps = 0; steps < Random.Range(3, 20); steps++)
            {
                yield return Wait.Seconds(Random.Range(0.03f, 0.07f));
                Advance();
            }
        }
    }

    private void Advance() => _renderer.SharedMaterial = _materials[++_blinkCount % _materials.Length];
}
