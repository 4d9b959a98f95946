/*
 * Photographs abilities in the top-down room, one per take, with the list given by each subclass.
 * Play picks the entry for the current take, shows the ability, clears the room, and shows the
 * upgrade with the same timing. Show does the work for both: it sends trainees, gives and provokes
 * the ability, and takes two pictures. An entry's first time must not be later than its second.
 */
namespace CornerOffice.Looks;

/// <summary>
/// Shows a hero who uses abilities among four trainees. Each column shows one ability at two moments, and then its upgrade.
/// </summary>
/// <param name="strips">The abilities, each with the seconds at which its two pictures are taken.</param>
internal abstract class AbilityStrips(params (string ability, float first, float second)[] strips) : Look
{
    public override (int width, int height) Size => (400, 280);
    public override int Takes => strips.Length;
    public override int Columns => strips.Length;

    protected override void Play()
    {
        var (ability, first, second) = strips[Take];
        AbilityRoom.Begin(Run);
        HUDHolder.Instance.GameObject.SetActive(false);
        // The camera is set once per take, by the plain name, so the upgrade is seen at the same
        // width. An ability that reaches far needs its name in this list.
        Camera.Main!.FieldOfView = ability is "Transfer" or "Knock-On Effect" or "Pushback" ? 36 : 22;
        Show(ability, first, second);
        // AbilityRoom.Provoke may have pressed this key.
        Stage.Hands.Release(Key.D);
        // Units without a hero are the trainees of the first half. They must go before the next
        // class arrives, or they would crowd its pictures.
        foreach (var unit in Scenes.FindAll<Unit>().Where(static unit => unit.Hero == null)) EngineObject.Destroy(unit.GameObject);
        Run(1);
        TowerRun.Put(AbilityRoom.HeroUnit.Movement, Vector3.Zero);
        AbilityRoom.HeroUnit.Movement.ForceFacingDirection(Vector3.Right);
        // The upgrade is found by adding II to the name, so an ability listed below needs one
        // named that way.
        Show($"{ability} II", first, second);
    }

    private void Show(string ability, float first, float second)
    {
        var trainees = AbilityRoom.SendClass();
        Run(0.5f);
        AbilityRoom.Give(ability);
        AbilityRoom.Provoke(ability, Stage, trainees[0]);
        Run(first);
        Picture($"{ability}, {first} s");
        // Both times count from the provocation, so only the difference is left to run. Pushback,
        // at 0.15 and 0.8, runs another 0.65 s.
        Run(second - first);
        // The sum covers this class alone, as the list was made at the start of this call.
        var lost = trainees.Sum(unit => unit.Health.MaxHealth - unit.Health.CurrentHealth);
        Picture($"{second} s: dealt {lost:0.#}, health {AbilityRoom.HeroUnit.Health.CurrentHealth}");
    }
}

internal sealed class AbilitiesThatPush() : AbilityStrips(
    ("Pushback", 0.15f, 0.8f), ("Table Flip", 0.7f, 1.1f), ("Black Budget", 0.7f, 1.6f), ("Centralise", 0.3f, 0.8f),
    ("Knock-On Effect", 0.9f, 1.4f));

internal sealed class AbilitiesThatControl() : AbilityStrips(
    ("Poaching", 0.2f, 1), ("Elevator Pitch", 0.4f, 1.5f), ("Plausible Denial", 0.12f, 0.6f), ("On Hold", 0.4f, 1.8f),
    ("Transfer", 0.9f, 1.3f));

internal sealed class AbilitiesThatShoot() : AbilityStrips(
    ("Cold Call", 0.06f, 0.42f), ("Circular Logic", 0.5f, 1.5f), ("Personal Assistant", 0.38f, 0.62f), ("Death Stare", 0.6f, 1.8f),
    ("Laser Focus", 0.3f, 1.2f));

internal sealed class AbilitiesThatSpawn() : AbilityStrips(
    ("Small Print", 0.4f, 0.92f), ("Top-Down", 0.3f, 0.7f), ("Spike In Demand", 0.3f, 1), ("Hot Lead", 0.25f, 0.9f),
    ("Crop Dusting", 0.7f, 1.3f));

internal sealed class AbilitiesOfCareers() : AbilityStrips(("Loose Cannon", 0.3f, 1), ("Passive Income", 0.3f, 0.8f));

/// <summary>
/// Restructuring has 0 as its first time, so that picture is taken right after the provocation.
/// </summary>
internal sealed class AbilitiesThatTidy() : AbilityStrips(
    ("Clean Desk", 0.2f, 0.6f), ("Restructuring", 0, 0.6f), ("Bad News", 1.1f, 2), ("Non-Compete", 0.2f, 0.9f),
    ("Wellness Plan", 0.1f, 0.5f));
