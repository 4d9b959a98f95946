namespace CornerOffice.Tower;

/// <summary>A shutter that blocks the way out of a room, and rolls up when the room's boss is beaten.</summary>
public sealed class BossShutter : Behaviour
{
    [Authored] private Health _boss = null!;

    /// <summary>The y position at which the shutter is open.</summary>
    [Authored] private float _openHeight = 3.6f;

    /// <summary>Units per second.</summary>
    [Authored] private float _speed = 2.5f;
    [Authored] private EffectSoundBank? _openSound;

    protected override void OnFrame()
    {
        if (_boss != null && _boss.IsAlive) return;
        Enabled = false;
        StartRoutine(RollUp());
    }

    private IEnumerator RollUp()
    {
        _openSound.Play(Transform.Position);
        while (Transform.Position.Y < _openHeight)
        {
            Transform.SetY(Transform.Position.Y + _speed * Time.Delta);
            yield return null;
        }
    }
}
