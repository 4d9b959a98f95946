namespace CornerOffice.Port;

/// <summary>The port's language switch.</summary>
public sealed class CommonConst : Singleton2<CommonConst>
{
    public bool isChinesization => Texts.Language == nameof(ELanguage.ChineseSimplified);
}
