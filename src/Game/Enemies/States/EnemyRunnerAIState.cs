namespace CornerOffice.Enemies;

/// <summary>
/// The base of states that run along a storey without looking for a path, and drop to a lower storey where the floor ends.
/// </summary>
public abstract class EnemyRunnerAIState : EnemyAIState
{
    private const float DropDepth = 2.5f;

    /// <summary>Whether the jump button is held, to jump down from an edge.</summary>
    private bool _jumps;

    /// <summary>The direction in which the character runs: 1 for right, -1 for left, 0 to stand still.</summary>
    protected float Direction { get; set; }

    /// <summary>
    /// Whether the character drops through the platform on which it stands, so that it doesn't wait forever right above its target.
    /// </summary>
    protected bool DropsThroughPlatform { private get; set; }

    protected static bool IsOnSameLevel(Vector3 way) => MathF.Abs(way.Y) < 3;

    /// <summary>
    /// Chooses a direction when the target is on another storey. If the target is below and the floor ends ahead, the character runs
    /// toward the target, and jumps at the edge. Otherwise, it only moves if the target is behind it: toward the target if
    /// <paramref name="turn"/> is 1, or away from it if <paramref name="turn"/> is -1.
    /// </summary>
    protected void HeadForOtherStorey(EnemyAI ai, Vector3 way, int turn)
    {
        var facing = ai.Movement.FacingDirection;
        _jumps = false;
        if (way.Y < 0 && ai.Movement.Torso.Transform.Up.Y > 0.4f && !HasFloorAhead(ai, 5, LayerMasks.Ground))
        {
            Direction = SideOf(way.X, 0.5f);
            _jumps = !HasFloorAhead(ai, 0.7f, LayerMasks.Footing);
            DropsThroughPlatform = Direction == 0 && turn > 0 && !HasFloorAhead(ai, 0, LayerMasks.Ground);
            return;
        }
        var side = SideOf(way.X, 0.5f);
        Direction = side == -facing ? side * turn : 0;
    }

    /// <summary>Sets the buttons for running. On a ladder, the character lets go of it first.</summary>
    protected void Run(EnemyAI ai, ref EnemyButtons buttons)
    {
        if (ai.Movement.IsClimbingLadder())
        {
            ai.Movement.ExitState();
            return;
        }
        buttons.HoldSide(Direction);
        buttons.Jump = _jumps;
        buttons.Down = DropsThroughPlatform;
    }

    /// <summary>Returns 1 for right and -1 for left, or 0 if the distance is within the tolerance.</summary>
    protected static float SideOf(float x, float tolerance) => MathF.Abs(x) > tolerance ? Mathf.SideOf(x) : 0;

    private static bool HasFloorAhead(EnemyAI ai, float distance, int layers) =>
        Physics.Raycast(ai.Unit.Position.PlusX(distance * ai.Movement.FacingDirection), Vector3.Down, DropDepth, layers);
}
