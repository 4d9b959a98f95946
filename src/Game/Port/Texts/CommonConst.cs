namespace CornerOffice.Port;

/// <summary>The language setting of the phone edition.</summary>
public sealed class CommonConst : Singleton2<CommonConst>
{
    public bool isChinesization => Texts.Language == nameof(ELanguage.ChineseSimplified);
}
