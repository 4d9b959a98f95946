namespace CornerOffice.Tower;

/// <summary>Takes the heroes to the next floor.</summary>
public class Elevator : Behaviour
{
    private const int Nowhere = -1000;
    private const float DoorTime = 0.5f;

    /// <summary>How narrow an open door still is.</summary>
    private const float OpenWidth = 0.08f;

    /// <summary>So many storeys above its own, there is more of its floor to see.</summary>
    [Authored] private int _floorCheckOffset;

    /// <summary>They fold up toward their own sides.</summary>
    [Authored] private Transform[] _doors = [];

    [Authored] private EffectSoundBank? _bellSound;
    [Authored] private EffectSoundBank? _openSound;
    [Authored] private EffectSoundBank? _closeSound;

    private IEnumerator? _doorRoutine;
    private float _openness;

    /// <summary>The storey of the highest elevator that was reached.</summary>
    [PerRun] public static int HighestFloor { get; private set; } = Nowhere;

    /// <summary>The highest elevator that was reached.</summary>
    [PerRun] public static Elevator? HighestElevator { get => field.OrNull(); private set; }

    public float VisibleCheckOffset => _floorCheckOffset * FloorHolder.StoreyHeight;

    /// <summary>Lets somebody out, and closes again.</summary>
    public void OpenDoorsForDuration(float duration) => StartRoutine(RoutineUtils.Assign(this, ref _doorRoutine, OpenAndClose(duration)));

    private IEnumerator OpenAndClose(float duration)
    {
        if (_openness == 0)
        {
            _bellSound.Play(Transform.Position);
            _openSound.Play(Transform.Position);
        }
        yield return MoveDoors(1);
        yield return Wait.Seconds(duration);
        _closeSound.Play(Transform.Position);
        yield return MoveDoors(0);
    }

    private IEnumerator MoveDoors(float target)
    {
        while (_openness != target)
        {
            _openness = Mathf.MoveTowards(_openness, target, Time.Delta / DoorTime);
            foreach (var door in _doors) Fold(door, Mathf.Lerp(1, OpenWidth, _openness));
            yield return null;
        }
    }

    /// <summary>Each door is one unit wide, and its outer edge stays where it is.</summary>
    private static void Fold(Transform door, float width)
    {
        door.LocalScale = door.LocalScale.WithX(width);
        door.LocalPosition = door.LocalPosition.WithX(Mathf.Sign(door.LocalPosition.X) * (1 - width / 2));
    }
}
