namespace CornerOffice.Port;

/// <summary>
/// A reward chest. Each tap fills a part of its bar, which drains by itself. The chest opens when the bar is full enough.
/// </summary>
public sealed class CrazyBox : Behaviour
{
    private const float FillThatOpens = 0.6f;
    private const float FillPerTap = 0.15f;
    private const float SecondsUntilHidden = 0.5f;

    public string rewardText = "恭喜获得奖励";
    public Image progressBar = null!;
    public Text bonusText = null!;
    public Animation? anim;

    /// <summary>The fraction of the bar that the next tap fills.</summary>
    public float hitValue = FillPerTap;

    /// <summary>The fraction of the bar that drains per second.</summary>
    public float decrease;

    [NotAuthored] public bool finished;

    protected override void OnEnable()
    {
        progressBar.FillAmount = 0;
        finished = false;
        if (anim != null) anim.Play("Spawn");
    }

    protected override void OnFrame()
    {
        if (!finished && progressBar.FillAmount < 1) progressBar.FillAmount -= decrease * Time.RealDelta;
    }

    public void Tap()
    {
        if (finished) return;
        progressBar.FillAmount += hitValue;
        hitValue = decrease * Time.Delta + FillPerTap;
        if (anim != null) anim.Play("Box");
        if (progressBar.FillAmount >= FillThatOpens) Open();
    }

    private void Open()
    {
        finished = true;
        bonusText.Value = rewardText;
        bonusText.GameObject.SetActive(true);
        progressBar.GameObject.SetActive(false);
        OpenAD.Instance.ADVideo("OpenChest", Hide);
        this.InvokeDelayedUnscaled(SecondsUntilHidden, Hide);
    }

    private static void Hide()
    {
        if (CrazyBoxManager.instance != null) CrazyBoxManager.instance.HideCarzyBox();
    }
}
