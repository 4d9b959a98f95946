namespace CornerOffice.Presentation;

/// <summary>Animates a fireball. Its shader mixes three patterns, whose shares change all the time and always add up to 1.</summary>
public sealed class AnimateExplosion : Behaviour
{
    public float loopduration = 1;
    public Renderer currentRender = null!;

    protected override void OnBegin() => Log.Info(currentRender.Material.ToString());

    protected override void OnFrame()
    {
        var rounds = Time.Now / loopduration;
        var shares = new Vector3(ShareAt(rounds), ShareAt(rounds + 1f / 3), ShareAt(rounds + 2f / 3));
        shares /= shares.X + shares.Y + shares.Z;
        currentRender.Material.SetVector("_ChannelFactor", new(shares.X, shares.Y, shares.Z, 0));
    }

    private static float ShareAt(float rounds) => 0.5f * MathF.Sin(MathF.Tau * rounds) + 0.25f;
}
