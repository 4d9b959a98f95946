namespace CornerOffice.Port;

/// <summary>Sets the text of its label once, from the phone edition's texts. The key is the name of its object.</summary>
public class LocalText : Behaviour
{
    [NotAuthored] public Text? localText;
    [NotAuthored] public string textName = "";
    [NotAuthored] public bool isChinesization;

    protected override void OnCreate()
    {
        isChinesization = CommonConst.Instance.isChinesization;
        textName = GameObject.Name;
        localText = GetComponent<Text>();
        UpdataLocalText();
    }

    /// <summary>Sets the text. Without a translation it stays as it is.</summary>
    public virtual void UpdataLocalText()
    {
        if (localText == null || JsonDataManager.Instance.FindLocalizationText(textName, scenceID: 0) is not { } translations) return;
        if (translations.ElementAtOrDefault(isChinesization ? 0 : 1) is { } words) localText.Value = words;
    }

    // These two do nothing. They are for kinds of labels that the game doesn't have.
    public void UpdataUILabel() { }
    public void TextScal() { }
}
