namespace CornerOffice.Tower;

/// <summary>A trap in a room that is seen from above. A button in the floor can turn it on.</summary>
public class TrapsXZ : Behaviour
{
    [Authored] protected bool _activateTrap;

    protected override void OnFrame() => RunUpdate();

    public virtual void RunUpdate()
    {
        if (_activateTrap) PerformTrap();
    }

    public virtual void SwitchTrap(bool isOn) => _activateTrap = isOn;

    /// <summary>Called in every frame in which the trap is active.</summary>
    public virtual void PerformTrap() { }
}
