/*
 * Answers requests for visible signs without creating anything. Methods without a result do
 * nothing, and those with an object as their result return null, so a caller has to check for null
 * before it positions, updates or destroys what it asked for. As no object or state is kept here,
 * the methods that clear or hide a sign can be called at any time, even without a sign having been
 * requested.
 */
namespace CornerOffice.Presentation;

/// <content>Requests for rings, lines, signs and warnings, none of which are shown.</content>
public static partial class EffectsController
{
    // Rings and flashes.
    public static void CreateWhiteRing(Vector3 position) { }
    /// <summary>
    /// Only this overload of the ring methods has a result, and it is always null, whatever the
    /// arguments are.
    /// </summary>
    public static GameObject? CreateWhiteRing(Vector3 position, Vector3 lookDirection) => null;
    public static void CreateSmallWhiteRing(Vector3 position) { }
    public static void CreateSmallWhiteRing(Vector3 position, Vector3 lookDirection) { }
    public static void CreateSmallThickWhiteRing(Vector3 position, Vector3 lookDirection) { }
    public static void MakeMindAttackRing(Vector3 position, int floor) { }
    /// <summary>
    /// CameraWhiteOut calls this whenever it is switched off, so the white plane simply vanishes at
    /// that moment.
    /// </summary>
    public static void CreateWhiteShatter(Vector3 position, Quaternion rotation, Transform? parent) { }
    public static void MakeCameraFlash(Vector3 position, Transform parent, float lifeM) { }
    public static void MakeLightBulbPopLight(Vector3 position, Transform light) { }

    // Lines.
    public static void CreateArcLine(Transform start, Transform end) { }
    public static void CreateArcLineElectrical(Transform start, Transform end) { }
    public static void CreateHealingArcLine(Transform start, Transform end) { }
    public static void CreateLightningLine(Transform start, Transform end) { }
    /// <summary>
    /// No ArcLine component is made, so its Setup is never reached from here and neither transform
    /// is kept.
    /// </summary>
    public static ArcLine? CreateArcLineConnection(Transform start, Transform end) => null;
    public static LineRenderer? DrawLazerLine(Vector3 start, Vector3 end, float width) => null;
    public static void CreateLightningStrike(Vector3 position, Unit target) { }
    public static void MakeSleepLine(FactionType faction, Vector3 position, Vector3 velocity) { }
    public static void MakeShockWaveLine(Vector3 position, Vector3 velocity, float lifeM) { }

    // Signs over a character's head.
    public static void CreateSleepZ(Vector3 position) { }
    public static void CreatePonderCircle(Vector3 position) { }
    public static void CreateExclamationMark(Transform head, Vector3 localPosition) { }
    public static void CreateHeroSilencedEffect(Vector3 heroPosition) { }
    /// <summary>
    /// There is nothing to clear, because CreateHeroSilencedEffect remembers no effect.
    /// </summary>
    public static void ClearOutHeroSilencedEffect() { }
    public static void AssignNameToCharacter(CharacterMovement character, string name) { }
    public static void TryShowXToWakePrompt(CharacterMovement character) { }
    public static void HideXToWakePrompt() { }
    /// <summary>
    /// The number is not shown or stored, so it can't be read back from here.
    /// </summary>
    public static DamageNumber? MakeDamageNumber(float number, Vector3 position, Color color) => null;
    public static GameObject? MakePassivePopUp(PassiveData passive, Player player) => null;

    // Warnings.
    public static AttackIndicator? GetAttackIndicator(CharacterMovement character) => null;
    /// <summary>
    /// The targeting object is not linked to any indicator, so its lifetime is unaffected by this
    /// call.
    /// </summary>
    public static FloorTargetIndicator? CreateFloorTarget(Vector3 position, GameObject targetingObject, float scaleM) => null;
    public static FloorArrowIndicator? CreateFloorArrow(Vector3 position, Vector3 direction, float width) => null;

    /// <summary>Returns the materials that make the attacks of a faction glow. There are none, so both are null.</summary>
    public static void GetDamageMaterials(FactionType faction, int playerNumber, out Material? normal, out Material? highlight) =>
        (normal, highlight) = (null, null);
}
