namespace CornerOffice.Port;

/// <summary>Asks for an advertisement when one of the listed buttons is clicked.</summary>
public sealed class ButtonOpenAD : Behaviour
{
    public List<Buttons> buttons = [];

    protected override void OnCreate()
    {
        foreach (var entry in buttons)
            foreach (var button in entry.button)
                button.Clicked += () => OpenAD.Instance.Quenzo(entry.ysNames, noMask: false, openBanner: false);
    }
}

/// <summary>Some buttons, and the name of the advertisement that they ask for.</summary>
public sealed class Buttons
{
    public string ysNames = "";

    /// <summary>Ignored, as is <see cref="showBanner"/>.</summary>
    public bool mask;
    public bool showBanner;
    public List<Button> button = [];
}
