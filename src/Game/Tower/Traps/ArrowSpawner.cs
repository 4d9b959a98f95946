namespace CornerOffice.Tower;

/// <summary>Shoots volleys of arrows forward, without end. The effect of an arrow comes from its template.</summary>
public sealed class ArrowSpawner : Behaviour
{
    private const float FirstVolleySeconds = 0.3f;
    private const float OffScreenWidths = 1.1f;

    [Authored, Template] private Rigidbody _arrow = null!;

    // Seconds between two arrows, and between two volleys.
    [Authored] private float _arrowRate = 0.8f;
    [Authored] private float _arrowVolleyRate = 6;

    [Authored] private int _arrowVolleySize = 3;

    /// <summary>Units per second.</summary>
    [Authored] private int _arrowSpeed = 7;

    /// <summary>Whether the spawner stays just beyond the right edge of the screen.</summary>
    [Authored] private bool _keepOffscreen;

    private float _arrowVolleyCounter;

    protected override void OnBegin() => _arrowVolleyCounter = _arrowVolleyRate - FirstVolleySeconds;

    protected override void OnFrame()
    {
        if (_keepOffscreen && CameraManager.HasInstance) MoveOffScreen(CameraManager.Instance.MainCamera);
        _arrowVolleyCounter += Time.Delta;
        if (_arrowVolleyCounter <= _arrowVolleyRate) return;
        _arrowVolleyCounter -= _arrowVolleyRate * Random.Range(0.8f, 1.2f);
        StartRoutine(SpawnVolley());
    }

    public IEnumerator SpawnVolley()
    {
        for (var i = 0; i < _arrowVolleySize; i++)
        {
            SpawnArrow();
            yield return Wait.Seconds(_arrowRate * Random.Range(0.7f, 1.3f));
        }
    }

    public void SpawnArrow()
    {
        var roll = Quaternion.AngleAxis(Random.Range(-10f, 10f), Vector3.Forward);
        var arrow = Instantiate(_arrow, Transform.Position + Random.OnUnitSphere.WithZ(0), Transform.Rotation * roll);
        arrow.GameObject.SetActive(true);
        arrow.Velocity = Transform.Forward * (_arrowSpeed * Random.Range(0.8f, 1.2f));
    }

    private void MoveOffScreen(Camera camera)
    {
        var edge = camera.ScreenToWorldPoint(new(Screen.Width * OffScreenWidths, 0, -camera.Transform.Position.Z));
        Transform.Position = Transform.Position.WithX(edge.X);
    }
}
