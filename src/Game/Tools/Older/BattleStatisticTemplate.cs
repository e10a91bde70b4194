using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One player of the older board.</summary>
public sealed class BattleStatisticTemplate : Row
{
    const float figure = 40;

    readonly Label _name, _kills, _deaths, _assists, _minionKills, _level;
    string myName = "";

    public BattleStatisticTemplate()
    {
        Size = new(440, 70);
        Dock = Dock.Centre;
        Gap = 4;
        Align = Align.Centre;
        PassesPointer = true;
        Children =
        [
            Figure(out _level), new Label
            {
                Grow = 1, Height = 26, HasTags = false, Overflow = Overflow.Shorten, Style = Theme.Body with { Weight = Weight.Black, Colour = Colour.White }
            }.As(out _name),
            Figure(out _kills), Figure(out _deaths), Figure(out _assists), Figure(out _minionKills),
        ];
    }

    public int id { get; private set; }
    public GameVars.GameTeam gameTeam { get; private set; }

    public void setPlayer(StatsData row)
    {
        (id, gameTeam) = (row.playerID, row.gameTeam);
        _name.Text = myName = row.playerInfo.heroName;
        _kills.Text = $"{row.Kills}";
        _deaths.Text = $"{row.Deaths}";
        _assists.Text = $"{row.Assists}";
        (_minionKills.Text, _level.Text) = ($"{row.Minions}", $"{row.Level}");
    }

    public void setDisconnected() => _name.Text = $"{myName} [n/a]";

    static Label Figure(out Label figure) => figure = new() { Width = BattleStatisticTemplate.figure, Align = Align.Centre, Style = Theme.Number };
}
