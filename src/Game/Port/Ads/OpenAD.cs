namespace CornerOffice.Port;

/// <summary>
/// Asks the phone for advertisements. All other code must go through this class. Only names are passed on to the phone, and all other
/// arguments are ignored.
/// </summary>
public sealed class OpenAD : Singleton2<OpenAD>
{
    /// <summary>Locks. At most one is open at a time. The game doesn't use them.</summary>
    public readonly bool[] ADLock = new bool[15];

    /// <summary>Asks for an advertisement. The name says where in the game it appears, such as <c>OpenGameUI</c>.</summary>
    public void Quenzo(string actionName)
    {
        Log.Info($"{actionName} 播放广告");
        PhoneActivity.Call(actionName);
    }

    public void Quenzo(string actionName, bool openBanner) => PhoneActivity.Call(actionName);
    public void Quenzo(string actionName, bool noMask, bool openBanner) => PhoneActivity.Call(actionName);

    public void ADVideo(string actionName, Action action, int index = 0) => PhoneActivity.Call(actionName);

    /// <summary>Asks for a video. The reward comes as a message to the object with the given name.</summary>
    public void ADVideo(string actionName, Action action, string gameObjectName, int index = 0) =>
        PhoneActivity.Call(actionName, gameObjectName);

    // Does nothing: this edition has no chests.
    public void ShowChest_H(Action action) { }
    public void ShowChest_V(Action action) { }

    /// <summary>Opens the lock with the given index, and closes the other locks.</summary>
    public void UnLock(int index)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual((uint)index, (uint)ADLock.Length, nameof(index));
        Array.Clear(ADLock);
        ADLock[index] = true;
        Log.Info($"锁{index}解锁");
    }

    public bool IsUnLock(int index)
    {
        Log.Info($"锁{index}已经解锁");
        return ADLock[index];
    }

    public void Lock(int index)
    {
        ADLock[index] = false;
        Log.Info($"锁{index}锁住");
    }
}
