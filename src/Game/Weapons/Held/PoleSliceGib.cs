namespace CornerOffice.Weapons;

/// <summary>A pole that breaks in two where it is hit. Each half is one unit long, and reaches from its origin along its z axis.</summary>
public sealed class PoleSliceGib : Behaviour
{
    public EffectSoundBank? gibSound;
    public Gib topGib = null!;
    public Gib bottomGib = null!;

    /// <summary>The head of the pole, which stays on the upper half.</summary>
    public Transform poleCapTransform = null!;

    public Transform topTipPosition = null!;
    public Transform bottomTipPosition = null!;
    public float minDistFromEnds = 0.2f;
    public float poleLength;

    protected override void OnCreate()
    {
        if (poleLength <= 0) CalculatePoleLength();
    }

    public void CalculatePoleLength() => poleLength = Vector3.Distance(topTipPosition.Position, bottomTipPosition.Position);

    public void GibPole(Vector3 force, float explosiveForce, Vector3 point)
    {
        var (top, bottom) = (topTipPosition.Position, bottomTipPosition.Position);
        var margin = (bottom - top).Normalized * minDistFromEnds;
        var cut = MathUtils.ProjectPointOnLineSegment(new(top + margin, bottom - margin), point);
        var topLength = Vector3.Distance(cut, top);

        poleCapTransform.SetParent(topGib.Transform.Parent);
        Stretch(topGib.Transform, cut, topLength);
        Stretch(bottomGib.Transform, cut, poleLength - topLength);
        poleCapTransform.SetParent(topGib.Transform);
        poleCapTransform.Position = top;

        gibSound.Play(cut);
        EffectsController.MakeEnemyWoodWeaponChips(cut, force / 3, explosiveForce / 3);
        WeaponPieces.BreakApart(GameObject, force, explosiveForce);
    }

    private static void Stretch(Transform half, Vector3 from, float length)
    {
        half.Position = from;
        half.LocalScale = half.LocalScale.WithZ(length);
    }
}
