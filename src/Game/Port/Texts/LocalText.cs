namespace CornerOffice.Port;

/// <summary>Fills its label from the port's table, once. The key is the name of its object.</summary>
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

    /// <summary>Without a translation the label stays as it is.</summary>
    public virtual void UpdataLocalText()
    {
        if (localText == null || JsonDataManager.Instance.FindLocalizationText(textName, scenceID: 0) is not { } translations) return;
        if (translations.ElementAtOrDefault(isChinesization ? 0 : 1) is { } words) localText.Value = words;
    }

    // This edition neither has other labels nor scales them.
    public void UpdataUILabel() { }
    public void TextScal() { }
}
