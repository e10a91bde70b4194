namespace Ruckus.Game;

/// <summary>When the day of victories is, as its document says. The services go by it; the game only keeps it.</summary>
public sealed class SundaySmashDays
{
    public int[] showDays = [], rewards = [];
    public int sundaySmashDay, startHour, endHour;
}
