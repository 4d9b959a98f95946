namespace CornerOffice.Tower;

/// <summary>Creates a field of tiles around the origin. Each tile is one unit wide.</summary>
public sealed class TileSpawner : Behaviour
{
    [Authored] private int _width = 18;
    [Authored] private int _height = 18;
    [Authored, Template] private GameObject _floorTilePrefab = null!;

    protected override void OnCreate()
    {
        for (var row = 0; row < _height; row++)
            for (var column = 0; column < _width; column++)
                Instantiate(_floorTilePrefab, PlaceOf(column, row), Quaternion.Identity, Transform);
    }

    private Vector3 PlaceOf(int column, int row) => new(column - _width / 2f + 0.5f, 0, row - _height / 2f + 0.5f);
}
