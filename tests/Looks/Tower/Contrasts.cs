namespace CornerOffice.Looks;

/// <summary>Shows the four heroes and the staff on every kind of floor in the tower, with the contrast of each fighter.</summary>
internal sealed class Contrasts : Look
{
    private const int Players = 4;
    private const float Gap = 1.5f;
    private const double MinContrast = 3;

    /// <summary>
    /// The number of figures on a floor that may have too little contrast, because of a hit's flash or one bright thing behind them.
    /// </summary>
    private const int MaxSpoilt = 2;

    private static readonly string[] _staff = ["clerk", "intern", "analyst", "accountant", "manager"];

    protected override void Play()
    {
        TowerRun.Begin(Run, Players);
        var seen = new HashSet<string>();
        for (var i = 0; i < TowerRun.Floors.Count; i++)
        {
            var floor = TowerRun.Floors[i];
            if (floor.LowestElevator != null) TowerRun.SkipTo(floor);
            if (seen.Add(floor.Name)) LineUp(floor);
            else Run(0.2f);
        }
    }

    private void LineUp(Tower.FloorHolder floor)
    {
        foreach (var chair in Scenes.FindAll<Combat.ObjectCollisionDamager>()) chair.Enabled = false;
        for (var i = 0; i < Players; i++) TowerRun.Put(TowerRun.Hero(i), Place(floor, 2 * i + 1));
        Run(0.8f);
        foreach (var other in Scenes.FindAll<Enemies.EnemyAI>()) other.GameObject.SetActive(false);
        for (var i = 0; i < _staff.Length; i++)
        {
            var worker = EngineObject.Instantiate(Assets.Find<Unit>(_staff[i])!, Place(floor, 2 * i), Quaternion.Euler(0, 90, 0));
            worker.AI!.Enabled = false;
        }
        Run(0.8f);
        var ratios = PictureWithContrast(floor.Name);
        if (ratios.Count(ratio => ratio < MinContrast) > MaxSpoilt)
            throw new InvalidOperationException($"The fighters do not stand out in {floor.Name}");
    }

    private static Vector3 Place(Tower.FloorHolder floor, int index) => new((index - Players) * Gap, floor.Bottom, 0);
}
