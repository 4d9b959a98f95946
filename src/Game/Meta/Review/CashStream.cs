namespace CornerOffice.Meta;

/// <summary>Banknotes that fly in arcs to a target, which may move. The object is destroyed when the last note has arrived.</summary>
public sealed class CashStream : Behaviour
{
    public const float FlightSeconds = 0.5f;

    /// <summary>The notes. A note that has arrived starts again.</summary>
    [Authored] private Transform[] _notes = [];

    /// <summary>The heights of the lowest and the highest arc, in units.</summary>
    [Authored] private Vector2 _arcHeight = new(1, 5);
    [Authored] private Vector3 _degreesOfTumble = new(500, 0, 300);

    private float _startTime;
    private float _lastEmission;

    public Transform Target { get; set; } = null!;
    public bool IsEmitting { get; set; } = true;

    protected override void OnCreate() => _startTime = Time.Now;

    protected override void OnLateFrame()
    {
        var age = Time.Now - _startTime;
        if (IsEmitting) _lastEmission = age;
        if (age > _lastEmission + FlightSeconds) Destroy(GameObject);
        for (var i = 0; i < _notes.Length; i++)
        {
            var flights = age / FlightSeconds - (float)i / _notes.Length;
            var progress = flights % 1;
            var isFlying = flights >= 0 && age - progress * FlightSeconds <= _lastEmission;
            _notes[i].GameObject.SetActive(isFlying);
            if (isFlying) Place(_notes[i], progress, spread: i * 0.618f % 1);
        }
    }

    private void Place(Transform note, float progress, float spread)
    {
        var arc = MathF.Sin(progress * MathF.PI) * Mathf.Lerp(_arcHeight.X, _arcHeight.Y, spread);
        note.Position = Vector3.Lerp(Transform.Position, Target.Position, progress) + Vector3.Up * arc;
        note.LocalRotation = Quaternion.Euler(_degreesOfTumble * (progress * (spread - 0.5f)));
    }
}
