namespace CornerOffice.Port;

/// <summary>The link to the privacy policy.</summary>
public sealed class PolicyManager : ActivityLink
{
    /// <summary>Asks the phone whether it supports the link. The phone answers by calling <see cref="setPolicy"/>.</summary>
    public void SetPolicy(string objectName, string handler, string value) => ShowAD(nameof(SetPolicy), objectName, handler, value);
    public void setPolicy(string value) => HideUnlessApplicable(value);
    public void Policy() => ShowAD(nameof(Policy));

    protected override void Ask() => SetPolicy(GameObject.Name, nameof(setPolicy), TestValue);
    protected override void Open() => Policy();
}
