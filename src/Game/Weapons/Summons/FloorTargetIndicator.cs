namespace CornerOffice.Weapons;

/// <summary>A mark that grows on the floor where something is going to land. It is removed together with that thing.</summary>
public sealed class FloorTargetIndicator : Behaviour
{
    public float targetScale = 1;

    [Authored] private GameObject? _targettingObject;
    [Authored] private AnimationCurve _growCurve = AnimationCurve.Linear(0, 0, 1, 1);
    [Authored] private float _growTime = 0.4f;

    /// <summary>The opacity of the full-sized mark.</summary>
    [Authored] private float _alphaM = 0.4f;

    private SpriteRenderer _spriteRenderer = null!;
    private float _counter;

    protected override void OnCreate() => _spriteRenderer = RequireComponentInChildren<SpriteRenderer>();

    protected override void OnFrame()
    {
        if (_targettingObject == null || !_targettingObject.ActiveInHierarchy) Destroy(GameObject);
        if (_counter >= _growTime) return;
        _counter += Time.Delta;
        SetScale();
    }

    public void Setup(GameObject targettingObject, Vector3 position, float scaleM)
    {
        Transform.Position = position;
        _targettingObject = targettingObject;
        targetScale = Transform.LocalScale.X * scaleM;
        _counter = 0;
        SetScale();
    }

    public void SetScale()
    {
        var grown = Mathf.Clamp01(_counter / _growTime);
        Transform.SetScale(targetScale * _growCurve.Evaluate(grown));
        _spriteRenderer.Color = _spriteRenderer.Color.WithAlpha(grown * _alphaM);
    }
}
