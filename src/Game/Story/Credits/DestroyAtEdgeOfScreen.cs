namespace CornerOffice.Story;

/// <summary>Removes a character that has left the screen on the left or toward the viewer.</summary>
public sealed class DestroyAtEdgeOfScreen : Behaviour
{
    private const float CheckSeconds = 0.15f;

    /// <summary>
    /// The value of the counter at which a check is due. Each check subtracts <see cref="CheckSeconds"/>, which is the time between two
    /// checks.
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
