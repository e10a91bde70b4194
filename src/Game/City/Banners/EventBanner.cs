using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What is going on in the town this week, and for how long; or when the next thing begins.</summary>
public sealed class EventBanner : Button
{
    static readonly string[] pictures = ["plant_range", "deck_box_4", "deck_box_2", "tower0", "clanBuilding", "bo_ban_skin_0", "trophy"];

    const int tournament = 7;

    readonly Image picture;
    readonly Label title;
    readonly Element clock;

    public EventBanner()
    {
        (Name, Width, Height, IsActive) = ("event", 236, 112, false);
        Back = new()
        {
            Fill = 0xF08A4C, FillBelow = 0xB8403C, Corner = 18, Edge = 0xFFC890, EdgeWidth = 2, Lip = 0x6A2430, LipHeight = 4, Shadow = 8,
            ShadowDrop = 3
        };
        GuiOrganize.Soon(this);
        Add<ButtonPressAnimation>();
        Children =
        [
            new Image { Dock = Dock.BottomRight, Position = new(12, -4), Size = new(98), PassesPointer = true }.As(out picture),
            new Label
            {
                Dock = Dock.TopLeft, Position = new(14, -8), Width = 208, Height = 32, Fits = true, Overflow = Overflow.Run, PassesPointer = true,
                Style = Theme.Heading with { Size = 22, Outline = 0.1f }
            }.As(out title),
            new Element { Dock = Dock.BottomLeft, Position = new(12, 12), PassesPointer = true }.As(out clock),
        ];
        ButtonFlareAnimation.GleamOn(this);
    }

    /// <summary>It has begun.</summary>
    internal bool IsTournament { get; private set; }

    internal void Refresh()
    {
        var next = AccountUserLoginData.IfAny?.Record.events["eventsList"][0];
        var id = next?["eventID"].Int ?? 0;
        SetActive(id > 0 && id <= pictures.Length);
        if (!IsActive)
            return;
        (title.Key, picture.Sprite) = ($"eventbanner_{id}_title", Pictures.Find($"toy_{pictures[id - 1]}"));
        var now = TimeUtils.GetCurrentCET();
        var (begin, end) = (Date(next!["start_date"]), Date(next["end_date"]));
        IsTournament = id == tournament && begin <= now;
        clock.Children = [new Countdown(((begin > now ? begin : end) - now).TotalSeconds)];
    }

    static DateTime Date(Json date) => DateTime.TryParse(date.Text, CultureInfo.InvariantCulture, out var known) ? known : TimeUtils.GetCurrentCET();
}
