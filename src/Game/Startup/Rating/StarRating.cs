using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>So many stars of five.</summary>
public sealed class StarRating : Row
{
    const int most = 5;

    readonly Image[] stars = [.. Enumerable.Range(0, most).Select(_ => new Image(Icons.Star) { Size = new(54) })];

    public StarRating()
    {
        (Name, Gap) = ("stars", 8);
        foreach (var (index, star) in stars.Index())
            (star.Name, star.Clicked) = ($"star{index + 1}", () => StarClicked(index));
        Children = [.. stars];
        Rating = 0;
    }

    /// <summary>What can't be is ignored.</summary>
    public int Rating
    {
        get;
        set
        {
            if (value is < 0 or > most)
                return;
            field = value;
            foreach (var (index, star) in stars.Index())
                star.Tint = index < value ? Theme.Gold : Theme.TrackOff.Lighter(0.2f);
        }
    }

    void StarClicked(int index)
    {
        Rating = index + 1;
        stars[index].Thank(0.2f);
    }
}
