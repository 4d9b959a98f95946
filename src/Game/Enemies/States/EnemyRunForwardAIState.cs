namespace CornerOffice.Enemies;

/// <summary>The character runs in the direction that it faces, for some seconds or until it sees its target.</summary>
public sealed class EnemyRunForwardAIState : EnemyAIState
{
    private float _duration = 3;
    private float _startTime;
    private Vector3 _direction;

    public override void StartState(EnemyAI ai)
    {
        _startTime = Time.Now;
        if (ai.MoveOnXZPlane) _direction = ai.Movement.XZFacingDirection;
    }

    public override void SetDuration(float duration) => _duration = duration;

    public override void UpdateState(EnemyAI ai)
    {
        if (Time.Now - _startTime > _duration)
        {
            ai.ForgetEnemy();
            ai.TransitionToIdleState(forced: false);
        }
        else if (ai.PlayerInSight(ai.SightRange * 1.2f, sightAngle: 50, raycastRadius: 0.33f))
            ai.TransitionToAgressiveState(forcedAgressive: false);
    }

    public override void GetInput(EnemyAI ai, ref EnemyButtons buttons) => buttons.HoldSide(ai.Movement.FacingDirection);
    public override void GetXZInput(EnemyAI ai, ref EnemyButtons buttons) => buttons.XZDirection = _direction;
}
