namespace CornerOffice.Tower;

/// <summary>A trap of a room that is seen from above. A floor button may switch it.</summary>
public class TrapsXZ : Behaviour
{
    [Authored] protected bool _activateTrap;

    protected override void OnFrame() => RunUpdate();

    public virtual void RunUpdate()
    {
        if (_activateTrap) PerformTrap();
    }

    public virtual void SwitchTrap(bool isOn) => _activateTrap = isOn;

    /// <summary>What it does in every frame in which it acts.</summary>
    public virtual void PerformTrap() { }
}
