namespace CornerOffice.Tower;

/// <summary>A box in a room that is seen from above. It makes characters in it walk in its forward direction.</summary>
public sealed class ForceInputTrigger : Behaviour
{
    [PerRun] private static readonly List<ForceInputTrigger> _forceInputs = [];

    /// <summary>Whether heroes are steered as well as enemies.</summary>
    public bool triggerWithPlayerToo;

    [Authored] private BoxCollider _boxCollider = null!;
    [Authored] private bool _makeHeadFragile;

    /// <summary>Seconds for which a character is still steered after it has left the box.</summary>
    [Authored] private float _triggerForTime = 0.5f;

    private readonly List<CharacterMovement> _alreadyHitCharacters = [];

    protected override void OnCreate() => _forceInputs.Add(this);
    protected override void OnDestroy() => _forceInputs.Remove(this);

    protected override void OnFrame()
    {
        _alreadyHitCharacters.Clear();
        var box = _boxCollider.Transform;
        var layers = triggerWithPlayerToo ? LayerMasks.Characters : LayerMasks.Enemy;
        foreach (var collider in Surroundings.InBox(box.TransformPoint(_boxCollider.Center), _boxCollider.Size / 2, box.Rotation, layers))
        {
            var character = collider.GetComponentInParent<CharacterMovement>();
            if (character is not { Health.IsAlive: true, Input.CanBeForced: true }) continue;
            if (!_alreadyHitCharacters.Contains(character)) Steer(character);
        }
    }

    public static void DestroyAllForceInputs()
    {
        for (var i = _forceInputs.Count - 1; i >= 0; i--) Destroy(_forceInputs[i].GameObject);
        _forceInputs.Clear();
    }

    private void Steer(CharacterMovement character)
    {
        _alreadyHitCharacters.Add(character);
        if (LevelManager.MovingOnXZ) character.Input.ForcePlayerInputXZDirection(Transform.Forward, _triggerForTime);
        else Log.Error("No forced input implemented yet in XY", this);
        if (_makeHeadFragile) character.HeadBecomeFragile(isFragile: true);
    }
}
