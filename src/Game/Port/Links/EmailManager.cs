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

    public void SetEmail(string objectName, string handler, string value) => ShowAD(nameof(SetEmail), objectName, handler, value);

    public void setEmail(string value)
    {
        if (!HideUnlessApplicable(value))
            EmailNum.Value = LocalisationManager.LocaliseKey("Customer Service") + value + PhoneActivity.Instance.mailDomain;
    }
}
