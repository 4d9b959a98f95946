namespace CornerOffice.Port;

/// <summary>A menu item that not every phone supports. Each time the item is shown, it asks whether this phone does.</summary>
public abstract class ActivityItem : Behaviour
{
    /// <summary>The value that is sent to the phone with the question.</summary>
    public string TestValue = "";

    /// <summary>Calls a method of the phone. Despite the name, this shows no advertisement.</summary>
    public void ShowAD(string method) => PhoneActivity.Call(method);

    /// <summary>
    /// Calls a method of the phone. The phone answers by calling <paramref name="handler"/> on the object with the given name.
    /// </summary>
    public void ShowAD(string method, string objectName, string handler, string value) =>
        PhoneActivity.Call(method, objectName, handler, value);

    /// <summary>Hides the item if the phone doesn't support it. Returns whether the item was hidden.</summary>
    protected bool HideUnlessApplicable(string answer)
    {
        if (answer != PhoneActivity.NotApplicable) return false;
        Log.Info($"隐藏{GameObject.Name}");
        GameObject.SetActive(false);
        return true;
    }
}
