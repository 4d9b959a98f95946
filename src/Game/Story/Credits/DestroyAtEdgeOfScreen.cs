namespace CornerOffice.Story;

/// <summary>Removes a character that has left the screen on the left or toward the viewer.</summary>
public sealed class DestroyAtEdgeOfScreen : Behaviour
{
    private const float CheckSeconds = 0.15f;

    /// <summary>
    /// A check is due when the counter reaches this value. The counter then goes back by <see cref="CheckSeconds"/>, so that checks are
    /// this far apart.
    /// </summary>
    private const float DueAtSeconds = 0.1f;

    [Authored] private float _xEdge = -6;
    [Authored] private float _zEdge = -6;

    private CharacterMovement _character = null!;
    private float _checkCounter;

    protected override void OnBegin()
    {
        _checkCounter = Random.Value * CheckSeconds;
        _character = RequireComponent<CharacterMovement>();
    }

    protected override void OnFrame()
    {
        _checkCounter += Time.Delta;
        if (_checkCounter < DueAtSeconds) return;
        _checkCounter -= CheckSeconds;
        if (_character.Position.X < _xEdge || _character.Position.Z < _zEdge) Destroy(GameObject);
    }
}
