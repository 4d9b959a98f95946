namespace CornerOffice.Character;

/// <summary>Steers a figure with keys: arrows or A and D run, Space punches, S lets it fall and has it get up again.</summary>
public sealed class HeroKeys : Behaviour
{
    private CharacterMovement _movement = null!;

    protected override void OnCreate() => _movement = RequireComponent<CharacterMovement>();

    protected override void OnFrame()
    {
        _movement.Run(Direction);
        if (Input.WasPressed(Key.Space)) _movement.Punch();
        if (!Input.WasPressed(Key.S) && !Input.WasPressed(Key.Down)) return;
        if (_movement.IsDown) _movement.GetUp();
        else _movement.KnockDown();
    }

    private static int Direction
    {
        get
        {
            var right = Input.IsHeld(Key.Right) || Input.IsHeld(Key.D) ? 1 : 0;
            var left = Input.IsHeld(Key.Left) || Input.IsHeld(Key.A) ? 1 : 0;
            return right - left;
        }
    }
}
