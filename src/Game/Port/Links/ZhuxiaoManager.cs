/*
 * Ask hands the phone this object's name and the handler's name as text, and setZhuxiao receives
 * the answer, so renaming these methods changes what is sent.
 */
namespace CornerOffice.Port;

/// <summary>The link to cancel the account.</summary>
public sealed class ZhuxiaoManager : ActivityLink
{
    public void SetZhuxiao(string objectName, string handler, string value) => ShowAD(nameof(SetZhuxiao), objectName, handler, value);
    public void setZhuxiao(string value) => HideUnlessApplicable(value);
    public void Zhuxiao() => ShowAD(nameof(Zhuxiao));

    protected override void Ask() => SetZhuxiao(GameObject.Name, nameof(setZhuxiao), TestValue);
    protected override void Open() => Zhuxiao();
}
