namespace CornerOffice.Presentation;

public sealed partial class CameraFloorMovement
{
    private const float StoreyHeight = FloorHolder.StoreyHeight;
    private const float ExactOffset = 1.5f;
    private const float BehindHero = 10;

    /// <summary>Returns the height of the camera for a hero on a storey, so that the floor is near the lower edge of the view.</summary>
    public float GetFloorNormalisedHeightForHeroFloor(int heroFloor)
    {
        var offset = _cameraOffset + CameraManager.Instance.HalfHeight;
        var floor = LevelGenerator.HasInstance ? LevelGenerator.Instance.GetFloor(heroFloor) : null;
        if (floor == null) return offset + heroFloor * StoreyHeight;

        var height = floor.Transform.Position.Y;
        if (floor.HighestElevator == null || floor.LowestElevator is not { } lowest) return offset + height;

        // On a floor with several storeys, the camera moves up two storeys at a time.
        var climbed = Math.Max(heroFloor - floor.FloorNumber, 0) / 2 * 2 * StoreyHeight;
        height = MathF.Max(height, HeightOf(lowest) + climbed);
        if (Elevator.HighestElevator is { } reached) height = MathF.Max(height, HeightOf(reached));
        return offset + height;
    }

    /// <summary>
    /// Returns the minimum height of the camera. Any lower, the view would show too much of the earth below the tower's lowest floor.
    /// Negative infinity if there is no limit.
    /// </summary>
    /// <param name="halfHeight">Half the height of the view.</param>
    public float GetLowestHeight(float halfHeight) => _canFollowHero && LevelGenerator.HasInstance
        ? LevelGenerator.Instance.LowestFloorWorldY + _cameraOffset + halfHeight
        : float.NegativeInfinity;

    private static float HeightOf(Elevator elevator) =>
        MathF.Floor(elevator.Transform.Position.Y / StoreyHeight) * StoreyHeight + elevator.VisibleCheckOffset;

    /// <summary>
    /// Finds the height and the storey of the highest hero, or of the object that is followed instead. Returns false if there is none.
    /// </summary>
    private bool FindFollowed(out float y, out int storey)
    {
        (y, storey) = (0, 0);
        if (_forceFollowTransform != null)
        {
            y = _forceFollowTransform.Position.Y;
            storey = FloorHolder.StoreyOfGroundAt(y);
            return true;
        }
        if (!UnitManager.HasInstance || UnitManager.Instance.GetHighestHero() is not { } hero || hero == null) return false;
        (y, storey) = (hero.SeenPosition.Y, hero.Floor);
        return true;
    }

    private void FollowFloors()
    {
        if (!LevelGenerator.HasInstance || !ElevatorController.HasInstance || !CameraManager.HasInstance) return;
        if (!FindFollowed(out var y, out var top)) return;
        var height = FindHeight(top);
        var speed = GetSpeed(height < Transform.Position.Y, y - Transform.Position.Y);
        if (!_canMoveUp) height = MathF.Min(height, _startPosition.Y);
        MoveY(height, _speed * speed);
    }

    /// <summary>
    /// Returns the height for the camera. The camera follows the highest hero. If another hero is two storeys or more below that one, the
    /// camera stays two storeys lower, so that more heroes are in view. Once the top floor is reached, the camera stays there.
    /// </summary>
    private float FindHeight(int top)
    {
        var last = ElevatorController.Instance.LastFloorNumber;
        if (IsTopOfTower(last)) return GetFloorNormalisedHeightForHeroFloor(last);

        var low = UnitManager.HasInstance && UnitManager.Instance.GetLowestHero() is { } hero ? hero.Floor : top;
        var gap = PlayerManager.PlayerCount > 1 ? top - low : 0;
        if (gap >= 2) return GetFloorNormalisedHeightForHeroFloor(top - 2);
        return _followExactFloorY ? top * StoreyHeight + ExactOffset : GetFloorNormalisedHeightForHeroFloor(top);
    }

    private static bool IsTopOfTower(int storey)
    {
        if (storey < 1 || LevelGenerator.Instance.FloorInfos is not [.., var top]) return false;
        return LevelGenerator.Instance.GetFloor(storey) is { } floor && floor.FloorInfo == top;
    }

    /// <summary>
    /// Returns the camera's speed, as a multiple of the usual speed. It is higher if the hero is far away. On the way down, the camera
    /// moves at least three times as fast as usual.
    /// </summary>
    private static float GetSpeed(bool sinks, float way) => way switch
    {
        < -9 when sinks => -way - 4,
        < -6 when sinks => -way - 2,
        _ when sinks => 3,
        > 4 => way + 1,
        > 0 => way / 2 + 1,
        _ => 1,
    };

    private void FollowExactly()
    {
        if (MainHero is not { } hero) return;
        var (y, storey) = (hero.SeenPosition.Y, hero.Floor);
        if (_forceFollowTransform != null)
        {
            y = _forceFollowTransform.Position.Y;
            storey = FloorHolder.StoreyOfGroundAt(y);
        }
        var height = storey * StoreyHeight + ExactOffset;
        MoveY(height, _speed * GetExactSpeed(height < Transform.Position.Y, y - Transform.Position.Y));
        Transform.Position = Transform.Position.WithX(hero.SeenPosition.X);
    }

    private static float GetExactSpeed(bool sinks, float way) => way switch
    {
        < -6 when sinks => -way - 4,
        _ when sinks => 4,
        > 4 => way + 3,
        > 0 => way + 2,
        _ => 1,
    };
}
