namespace Ruckus.Game;

public enum BotDifficulty { easy, normal, hard }
