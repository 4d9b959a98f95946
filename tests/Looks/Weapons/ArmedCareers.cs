/*
 * Starts one hero per career and takes two pictures: the heroes at rest beside three pickups, then
 * all of them in the middle of an attack. The careers are given out in the callback of Begin,
 * before the heroes are collected and placed. Players, careers, heroes and moves are matched by
 * their position in the lists.
 */
namespace CornerOffice.Looks;

/// <summary>
/// Shows what heroes carry because of their careers, weapons that lie on the floor, and weapons in attacks, from the usual distance of
/// the game's camera.
/// </summary>
internal sealed class ArmedCareers : Look
{
    /// <summary>
    /// The length also sets the number of players. A fifth career would need a fifth move below,
    /// because Zip stops at the shorter list and would leave that hero without one.
    /// </summary>
    private static readonly string[] _careers = ["Caffeine Addict", "Conservative", "ProfessionalPacker", "Task Dodger"];

    public override (int width, int height) Size => (1280, 720);
    public override int Columns => 1;

    protected override void Play()
    {
        TowerRun.Begin(Run, _careers.Length, _ =>
        {
            foreach (var (player, career) in PlayerManager.AllPlayers.Zip(_careers))
                player.Abilities.InitialiseForOfficeArchetype(Assets.Find<OfficeArchitype>(career));
        });
        var heroes = PlayerManager.GetAllPlayerHeros().Select(static hero => hero.Movement).ToList();
        var floor = TowerRun.Floors[0].Bottom;
        // The heroes stand 2.2 apart, from -7 to -0.4, which keeps them to the left of the pickups
        // at 1.5, 3 and 4.5.
        foreach (var (i, hero) in heroes.Index()) TowerRun.Put(hero, new(-7 + 2.2f * i, floor));
        foreach (var (i, pickup) in ((string[])["bat-pickup", "extinguisher-pickup", "rifle-pickup"]).Index())
            EngineObject.Instantiate(Assets.Find<GameObject>(pickup)!, new(1.5f + 1.5f * i, floor + 0.8f), Quaternion.Identity);
        Run(1.6f);
        Picture(string.Join(", ", _careers));

        foreach (var (hero, move) in heroes.Zip((string[])["Stapler", "Hammer", "Broom", "Laser"]))
            hero.PlayMovementState(Assets.Find<CharacterMovementState>(move), forceInterrupt: true);
        Run(0.27f);
        Picture("Stapler, Hammer, Broom, Laser");
    }
}
