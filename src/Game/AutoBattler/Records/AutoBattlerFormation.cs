using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The figures on the player's grid, and those that fight for him in an automatic battle.</summary>
public sealed class AutoBattlerFormation
{
    /// <summary>Carried along; the grid has five places for heroes and two for plants, whatever it says.</summary>
    public int[] size = [];
    public List<AutoBattlerUnit> units = [];

    /// <summary>Null without such a document.</summary>
    public static AutoBattlerFormation? LoadFromLocalFile(string name) => Resources.Text(name) is { } text ? parseJson(text) : null;

    public static AutoBattlerFormation parseJson(string json) => Records.Read<AutoBattlerFormation>(json);

    /// <summary>For whoever changes units without changing the account's.</summary>
    public AutoBattlerFormation Copy() => new() { size = [.. size], units = [.. units.Select(unit => unit.Copy())] };

    /// <summary>A copy in which the player's heroes wear what he has put on them since.</summary>
    public AutoBattlerFormation Dressed()
    {
        var copy = Copy();
        foreach (var unit in copy.units.Where(unit => unit.typeOfActor == GameVars.TypeOfActor.hero))
            unit.skin = PrefManager.GetSelectedSkin(GameVars.ConvertCategoryToHero(unit.typeOfCategory));
        return copy;
    }

    public int LevelsOf(GameVars.TypeOfCategory category) => units.Where(unit => unit.typeOfCategory == category).Sum(unit => unit.level);

    /// <summary>Everybody begins somewhere around the middle.</summary>
    public static void RandomFormation()
    {
        const int around = 10, aside = 3;
        foreach (var player in GameVars.playersList)
            player.spawnPosition = NavigationUtils.GetRandomPointInArea(default, around, aside);
    }

    /// <summary>The sides begin in two rows that face each other across the middle.</summary>
    public static void AllInCenterFormation()
    {
        const float apart = 3, away = 4, turn = 45;
        foreach (var (team, z, heading) in ((GameVars.GameTeam, float, float)[])[(GameVars.GameTeam.TeamA, -away, turn),
            (GameVars.GameTeam.TeamB, away, turn - 180)])
        {
            PlayerInfo[] row = [.. GameVars.playersList.Where(player => player.gameTeam == team)];
            foreach (var (number, player) in row.Index())
            {
                player.spawnPosition = Vector3.Transform(new((number - (row.Length - 1) / 2f) * apart, 0, z), Turn.Heading(turn));
                player.spawnRotation = new(0, heading, 0);
            }
        }
    }

    /// <summary>Sends the grid as it stands to the account's keepers.</summary>
    /// <param name="amount">What was paid for the change; below 0 what came back.</param>
    public void SaveFormation(int amount, UICoinHandler.CurrencyType currency, Action<string>? callback = null, int hack = 0)
    {
        var paidWith = UICoinHandler.GetCurrencyIDByType(currency);
        PHPCommunicator.SendRequest(SaveTeam.Name, Records.WriteFields(new SaveTeam
        {
            heroes = Records.Write(this), hack = hack, buyCurrencyValue = Math.Max(amount, 0), buyCurrencyType = paidWith,
            saleCurrencyValue = Math.Max(-amount, 0), saleCurrencyType = paidWith,
        }), callback);
    }
}

/// <summary>One unit of a formation. All copies of a kind that the player places in a battle come from it.</summary>
public sealed class AutoBattlerUnit
{
    public GameVars.TypeOfActor typeOfActor;
    public GameVars.TypeOfCategory typeOfCategory;

    /// <summary>A level of 1 to 4.</summary>
    public int skin, level, quantity;

    /// <summary>Zone and place on the grid: [0, 0] to [0, 4] for heroes, [1, 0] and [1, 1] for plants.</summary>
    public int[] position = [];

    /// <summary>In elixir, as it was last offered in a battle.</summary>
    public float price;

    public AutoBattlerUnit Copy()
    {
        var copy = new AutoBattlerUnit();
        copy.Copy(this, excludePosition: true);
        copy.position = [.. position];
        return copy;
    }

    public void Copy(AutoBattlerUnit? source, bool excludePosition = false)
    {
        if (source is null)
            return;
        typeOfActor = source.typeOfActor;
        typeOfCategory = source.typeOfCategory;
        skin = source.skin;
        level = source.level;
        quantity = source.quantity;
        price = source.price;
        if (!excludePosition)
            position = source.position;
    }
}
