namespace CornerOffice.Tower;

/// <summary>A rack of servers. When it is broken, its units hang at an angle, its lights blink fast, and its wires are visible.</summary>
public sealed class TrapServer : TrapElectrical
{
    [Authored] private Transform[] _jiggleTransforms = [];

    // The cases and the lights of the units, in the same order. When the rack breaks, each unit gets a random broken case, and the lights
    // that belong to it.
    [Authored] private Model[] _racksMeshes = [];
    [Authored] private Model[] _lightMeshes = [];
    [Authored] private Model[] _brokenRackMeshes = [];
    [Authored] private Model[] _brokenLightMeshes = [];

    [Authored] private GameObject _serverBrokenWires = null!;
    [Authored] private BlinkingRendererTwoMaterials[] _blinkers = [];
    [Authored] private Material _blinkWhiteMaterial = null!;

    /// <summary>The object that is visible while the rack holds somebody.</summary>
    [Authored] private GameObject? _jointFlashing;

    protected override void IntialiseShockVisuals() => _serverBrokenWires.SetActive(false);

    protected override void EvaluateVisualsPerFrame()
    {
        if (_jointFlashing != null) _jointFlashing.SetActive(_currentJointObject != null);
    }

    protected override void SetBrokenVisualsOn()
    {
        base.SetBrokenVisualsOn();
        foreach (var unit in _jiggleTransforms) unit.LocalRotation *= Quaternion.Euler(0, 0, Random.Range(-5f, 5f));
        for (var i = 0; i < _racksMeshes.Length; i++)
        {
            var shape = Random.Range(0, _brokenRackMeshes.Length);
            _racksMeshes[i].Parts = _brokenRackMeshes[shape].Parts;
            _lightMeshes[i].Parts = _brokenLightMeshes[shape].Parts;
        }
        foreach (var blinker in _blinkers)
        {
            blinker.SetPrimaryMaterial(_blinkWhiteMaterial);
            blinker.SetBlinkRate(Random.Range(0.2f, 0.4f));
        }
        _serverBrokenWires.SetActive(true);
    }
}
