namespace CornerOffice.Character;

/// <summary>
/// Makes a character play a move when it is too far to the left or right, such as a boss who must stop at the edge of the roof. This
/// happens a limited number of times.
/// </summary>
public sealed class SaveFromOutOfScreen : Behaviour
{
    private const float SecondsBetweenSaves = 2;

    [Authored] private float _maxX = 10;
    [Authored] private CharacterMovementState _saveState = null!;
    [Authored] private int _saveCount = 3;

    private CharacterMovement _character = null!;
    private float _lastSaveTime = float.NegativeInfinity;

    protected override void OnCreate() => _character = RequireComponent<CharacterMovement>();

    protected override void OnFrame()
    {
        if (_saveCount > 0 && NeedsSaving())
        {
            _character.CancelStun();
            _character.PlayMovementState(_saveState, forceInterrupt: true);
            _saveCount--;
            _lastSaveTime = Time.Now;
        }
        if (_saveCount <= 0) Enabled = false;
    }

    private bool NeedsSaving() => MathF.Abs(_character.Position.X) > _maxX && _character.Health.IsAlive
        && !_character.IsCurrentlyPlaying(_saveState) && Time.Now - _lastSaveTime > SecondsBetweenSaves;
}
