namespace CornerOffice.Looks;

/// <summary>Shows a fight that is seen from above: the cooldowns, a promotion that offers abilities, and a hero who is silenced.</summary>
internal sealed class TopDown : Look
{
    protected override void Play()
    {
        AbilityRoom.Begin(Run, "Student");
        Hold(Key.W, 0.4f);
        Run(0.4f);
        Picture("The room");
        foreach (var ability in (string[])["Circular Logic", "Cold Call", "Laser Focus", "Non-Compete"]) AbilityRoom.Give(ability);
        for (var i = 0; i < 6; i++) AbilityRoom.Send(8 * MathF.Cos(i), 4 * MathF.Sin(i));
        Run(1.2f);
        Picture("Trainees come from all sides");
        Hold(Key.J, 0.2f);
        Picture("A punch");
        ExperienceUI.Instance.AddExperience(ExperienceUI.Instance.RunMaxXp);
        Run(0.8f);
        Picture("A promotion");
        new MenuHands(Stage, MenuDevice.Mouse).Click(Promotions.Cards[0].Button);
        Run(1.2f);
        Picture("The ability stands in the bar");
        ActivePassiveManager.Instance.SetHeroSilenced(silence: true, AbilityRoom.HeroUnit, silenceDuration: 3);
        Run(0.6f);
        Picture("Silenced");
    }
}
