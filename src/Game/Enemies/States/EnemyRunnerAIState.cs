namespace CornerOffice.Enemies;

/// <summary>Runs along its storey without looking for a way, and drops to a lower one where the floor ends.</summary>
public abstract class EnemyRunnerAIState : EnemyAIState
{
    private const float DropDepth = 2.5f;

    /// <summary>Whether it holds jump; after a jump off an edge, until it is down.</summary>
    private bool _jumps;

    /// <summary>1 to the right, -1 to the left, 0 to stand.</summary>
    protected float Direction { get; set; }

    /// <summary>One that stood on a platform right above its enemy would wait there for ever.</summary>
    protected bool DropsThroughPlatform { private get; set; }

    protected static bool IsOnSameLevel(Vector3 way) => MathF.Abs(way.Y) < 3;

    /// <summary>
    /// Its enemy is on another storey. Below it, there may be an edge to jump from; otherwise it only turns: towards the
    /// enemy (1) or away (-1).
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

    /// <summary>Lets go of ladders, and runs.</summary>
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

    /// <summary>1 or -1, or 0 when it is nearly here.</summary>
    protected static float SideOf(float x, float tolerance) => MathF.Abs(x) > tolerance ? Mathf.SideOf(x) : 0;

    private static bool HasFloorAhead(EnemyAI ai, float distance, int layers) =>
        Physics.Raycast(ai.Unit.Position.PlusX(distance * ai.Movement.FacingDirection), Vector3.Down, DropDepth, layers);
}
