using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A picture for each way to play.</summary>
public sealed class GameModeIconHolder(params (GameModeType gameMode, Sprite? sprite)[] gameModeImages)
{
    public Sprite? GetImage(GameModeType mode) => gameModeImages.FirstOrDefault(pair => pair.gameMode == mode).sprite;
}
