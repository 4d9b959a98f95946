namespace CornerOffice.Port;

/// <summary>A menu item that only the phone can offer. Each time it is shown, it asks the phone whether it has it.</summary>
public abstract class ActivityItem : Behaviour
{
    /// <summary>The value that is sent to the phone with the question.</summary>
    public string TestValue = "";

    public void ShowAD(string method) => PhoneActivity.Call(method);

    /// <summary>Asks the phone. It answers by calling a method on the object with this name.</summary>
    public void ShowAD(string method, string objectName, string handler, string value) =>
        PhoneActivity.Call(method, objectName, handler, value);

    /// <summary>Hides the item if the phone does not have it. Returns whether it did.</summary>
    protected bool HideUnlessApplicable(string answer)
    {
        if (answer != PhoneActivity.NotApplicable) return false;
        Log.Info($"隐藏{GameObject.Name}");
        GameObject.SetActive(false);
        return true;
    }
}
