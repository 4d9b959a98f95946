namespace CornerOffice.Port;

/// <summary>A menu item that only the phone can serve. Whenever it is shown, it asks whether it applies.</summary>
public abstract class ActivityItem : Behaviour
{
    /// <summary>Handed to the phone with the question.</summary>
    public string TestValue = "";

    public void ShowAD(string method) => PhoneActivity.Call(method);

    /// <summary>The answer goes to a method of the object so named.</summary>
    public void ShowAD(string method, string objectName, string handler, string value) =>
        PhoneActivity.Call(method, objectName, handler, value);

    /// <summary>True when the answer has hidden it.</summary>
    protected bool HideUnlessApplicable(string answer)
    {
        if (answer != PhoneActivity.NotApplicable) return false;
        Log.Info($"隐藏{GameObject.Name}");
        GameObject.SetActive(false);
        return true;
    }
}
