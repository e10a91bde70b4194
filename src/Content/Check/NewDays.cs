namespace Ruckus.Content;

/// <summary>Days of the town that stand in the contract alone: what they lack beside their texts and figures.</summary>
sealed class NewDays : ICheck
{
    public IEnumerable<string> Run() => TownDays.All.Where(day => !PictureBook.Shows(day.Picture))
        .Select(day => $"PictureBook has no {day.Picture} for event {day.Id}")
        .Concat(TownDays.All.GroupBy(day => day.Id).Where(same => same.Count() > 1)
            .Select(same => $"TownDays has two kinds of day with the number {same.Key}: only the first one would come"));
}
