namespace CornerOffice.Port;

/// <summary>
/// Replaces the phone that would show advertisements and open pages. Other code calls it with a method's name, and it answers by calling a
/// method of the object that the caller named. The game has no advertisers, so an advertisement only writes a line to the log, and a notice
/// is shown instead of a video.
/// </summary>
public sealed class PhoneActivity : SingletonBehaviour<PhoneActivity>
{
    /// <summary>The phone's answer if it has no text for a menu item. The item is then hidden.</summary>
    public const string NotApplicable = "-1";

    public const float NoticeSeconds = 5;

    /// <summary>Raised for every call, with the name of its method.</summary>
    [PerRun] public static Action<string>? Called;

    // Texts for the menu items that not every phone has. The first two are the parts of the customer service's address. Each of the others
    // is a notice that an item opens. An item whose text is empty is hidden.
    public string mailbox = "";
    public string mailDomain = "";
    public LocalisedString moreGames = new();
    public LocalisedString privacyPolicy = new();
    public LocalisedString accountCancellation = new();

    [Authored] private GameObject _notice = null!;
    [Authored] private Text _noticeText = null!;
    [Authored] private Image _noticeProgress = null!;

    /// <summary>The notices that are shown instead of videos, in turn.</summary>
    [Authored] private LocalisedString[] _videos = [];

    private readonly Queue<(string objectName, Call call)> _messages = [];
    private int _videosShown;

    /// <summary>Whether a notice is shown, which pauses the game.</summary>
    public static bool IsShowingNotice => HasInstance && Instance._notice.ActiveSelf;

    protected override void OnLateFrame()
    {
        while (_messages.TryDequeue(out var message))
            if (Scenes.FindObject(message.objectName) is { } receiver) message.call.Invoke(receiver);
    }

    public static void Call(string method, params string[] arguments)
    {
        Log.Info($"[ACTIVITY] - {method}({string.Join(", ", arguments)})");
        Called?.Invoke(method);
        if (HasInstance) Instance.Answer(method, arguments);
    }

    /// <summary>Calls a method on the active object with this name, if there is one at the end of the frame.</summary>
    public void Send(string objectName, string method, string? value = null) =>
        _messages.Enqueue((objectName, new() { method = method, argument = value }));

    private void Answer(string method, string[] arguments)
    {
        switch (method, arguments)
        {
            case ("SetEmail", [var receiver, var handler, _]): Offer(receiver, handler, mailbox); break;
            case ("SetMoreGame", [var receiver, var handler, _]): Offer(receiver, handler, WordsOf(moreGames)); break;
            case ("SetPolicy", [var receiver, var handler, _]): Offer(receiver, handler, WordsOf(privacyPolicy)); break;
            case ("SetZhuxiao", [var receiver, var handler, _]): Offer(receiver, handler, WordsOf(accountCancellation)); break;
            case ("MoreGame", _): Show(moreGames); break;
            case ("Policy", _): Show(privacyPolicy); break;
            case ("Zhuxiao", _): Show(accountCancellation); break;
            case (nameof(WatchAD.WatchVideoGetEXP), [var receiver]): ShowVideo(receiver, nameof(WatchAD.GetEXP)); break;
            case (nameof(WatchAD.WatchVideoGetHP), [var receiver]): ShowVideo(receiver, nameof(WatchAD.GetHP)); break;
        }
    }

    private static string WordsOf(LocalisedString text) => text.Localise(allowEmptyString: true);

    private void Offer(string receiver, string handler, string text) => Send(receiver, handler, text.Length > 0 ? text : NotApplicable);

    /// <summary>
    /// Shows a notice, and then sends the reward to the object that asked. Another object with the same name in a later scene gets
    /// nothing.
    /// </summary>
    private void ShowVideo(string receiverName, string reward)
    {
        if (IsShowingNotice) return;
        var receiver = Scenes.FindObject(receiverName);
        Show(_videos[_videosShown++ % _videos.Length], afterwards: () =>
        {
            if (receiver != null) Send(receiverName, reward);
        });
    }

    private void Show(LocalisedString text, Action? afterwards = null)
    {
        if (!IsShowingNotice) StartRoutine(ShowNotice(text.Localise(), afterwards));
    }

    private IEnumerator ShowNotice(string text, Action? afterwards)
    {
        TimeManager.Instance.FreezeTime(this);
        _noticeText.Value = text;
        _notice.SetActive(true);
        for (var seconds = 0f; seconds < NoticeSeconds; seconds += Time.RealDelta)
        {
            _noticeProgress.FillAmount = seconds / NoticeSeconds;
            yield return null;
        }
        _notice.SetActive(false);
        TimeManager.Instance.UnfreezeTime(this);
        afterwards?.Invoke();
    }
}
