namespace CornerOffice.Port;

/// <summary>Shows the address of the customer service.</summary>
public sealed class EmailManager : ActivityItem
{
    public Text EmailNum = null!;

    protected override void OnEnable()
    {
        SetEmail(GameObject.Name, nameof(setEmail), TestValue);
        if (TryGetComponent<Button>(out var button)) button.Enabled = false;
    }

    /// <summary>
    /// Asks the phone for the address. The phone answers by calling <paramref name="handler"/> on the object with the given name.
    /// </summary>
    public void SetEmail(string objectName, string handler, string value) => ShowAD(nameof(SetEmail), objectName, handler, value);

    /// <summary>
    /// Receives the phone's answer: the part of the address before the @. If the phone has no address, the item is hidden.
    /// </summary>
    public void setEmail(string value)
    {
        if (!HideUnlessApplicable(value))
            EmailNum.Value = LocalisationManager.LocaliseKey("Customer Service") + value + PhoneActivity.Instance.mailDomain;
    }
}
