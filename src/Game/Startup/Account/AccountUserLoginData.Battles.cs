using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

// Both sides of the next automatic battle, from the town to its scene.
partial class AccountUserLoginData
{
    public WaveFormations waveFormations = new();

    /// <summary>Whom the backend has chosen for the player.</summary>
    public AutoBattlerPlayers playersForMatch = new();

    /// <summary>The player's side, and that of a demo of two formations.</summary>
    public AutoBattlerFormation AutoBattlerFormationA = new(), AutoBattlerFormationB = new();

    /// <summary>The enemy's waves; null when his number is unknown.</summary>
    public FormationSchedule? formationSchedule;

    /// <summary>Which of the scene's places is fought for; null for the one that goes with the waves.</summary>
    public int? BattleLocationIndex;

    /// <summary>The battle is only shown, and pays nothing.</summary>
    public bool Demofight;

    /// <summary>A demo, or one for which nobody was matched. It counts nowhere, and whoever comes from it is as new as before.</summary>
    public bool IsOnlyShown => Demofight || !offlineMode && playersForMatch.enemy_formation == 0;

    /// <summary>The next quest's enemy. The backend remembers the pairing and weighs the battle's report by it.</summary>
    public void LoadMatchingFormation(Action? callback, Action? failed = null)
    {
        Demofight = false;
        if (offlineMode)
        {
            if (AutoBattlerFormationA.units.Count == 0)
                AutoBattlerFormationA = AutoBattlerFormation.LoadFromLocalFile("OFFLINE/formation")!;
            formationSchedule = FormationSchedule.LoadFromLocalFile("OFFLINE/formationSchedule");
            callback?.Invoke();
            return;
        }
        PHPCommunicator.Read(new NextEnemy { userID = GameVars.playerID }, answer =>
        {
            playersForMatch = Records.Read<AutoBattlerPlayers>(answer);
            formationSchedule = ScheduleOf(playersForMatch.enemy_formation);
            AutoBattlerFormationA = Record.formation = playersForMatch.my_formation;
            callback?.Invoke();
        }, (_, status) =>
        {
            TellFetchError(isAway: status == 0);
            failed?.Invoke();
        }, isQuiet: true);
    }

    /// <summary>Against a schedule of one's choice, with the player's own formation.</summary>
    public IEnumerator<Wait> LoadDemoFormations(int schedule, Action? callback)
    {
        yield return Wait.Next;
        if (offlineMode)
        {
            AutoBattlerFormationA = AutoBattlerFormation.LoadFromLocalFile("OFFLINE/formation1")!;
            formationSchedule = FormationSchedule.LoadFromLocalFile("OFFLINE/formationSchedule");
        }
        else
            (AutoBattlerFormationA, formationSchedule) = (Record.formation, ScheduleOf(schedule));
        callback?.Invoke();
    }

    /// <summary>A demo of two formations, from the place where files lie.</summary>
    public IEnumerator<Wait> LoadDemoFormations(Action? callback)
    {
        Demofight = true;
        if (offlineMode)
        {
            AutoBattlerFormationA = AutoBattlerFormation.LoadFromLocalFile("OFFLINE/formation1")!;
            AutoBattlerFormationB = AutoBattlerFormation.LoadFromLocalFile("OFFLINE/formation1")!;
            callback?.Invoke();
            yield break;
        }
        var first = GetFormation(GameVars.DEMOFORMATION1);
        Log.Info($"Get formation1 for demo: {first.Address}");
        yield return first;
        if (Read(first) is { } own)
            AutoBattlerFormationA = own;
        else
            TellFetchError();
        var second = GetFormation(GameVars.DEMOFORMATION2);
        Log.Info($"Get formation2 for demo: {second.Address}");
        yield return second;
        if (Read(second) is { } other)
        {
            AutoBattlerFormationB = other;
            callback?.Invoke();
        }
        else
            TellFetchError();
    }

    /// <summary>An opponent's formation, which is also the player's as long as he has none.</summary>
    public IEnumerator<Wait> LoadFormation(Action? callback)
    {
        AutoBattlerFormation? found = null;
        if (!offlineMode)
        {
            var call = GetFormation("formation.json");
            yield return call;
            found = Read(call);
        }
        if (AutoBattlerFormationA.units.Count == 0)
            AutoBattlerFormationA = found?.Copy() ?? AutoBattlerFormation.LoadFromLocalFile("OFFLINE/formation")!;
        AutoBattlerFormationB = found ?? AutoBattlerFormation.LoadFromLocalFile("OFFLINE/formation")!;
        callback?.Invoke();
    }

    /// <summary>The time keeps old copies away.</summary>
    static HttpCall GetFormation(string file) => Http.Get(string.Create(CultureInfo.InvariantCulture, $"{GameVars.ASSETS_URL}{file}?{Clock.Now}"));

    /// <summary>Null if there is none, or what came is something else.</summary>
    static AutoBattlerFormation? Read(HttpCall call)
    {
        const int fine = 200;
        try
        {
            return call.Status == fine ? AutoBattlerFormation.parseJson(call.Text) : null;
        }
        catch (FormatException)
        {
            return null;
        }
    }

    FormationSchedule? ScheduleOf(int id)
    {
        Log.Info($"Playing against formation #{id}");
        return waveFormations.formations.Find(schedule => schedule.id == id);
    }

    /// <param name="isAway">The services haven't answered at all.</param>
    static void TellFetchError(bool isAway = false)
    {
        Log.Error("LoadMatchingFormation FETCH ERROR");
        MessageBox.Show(MessageBox.Type.Info, Localization.Localize(isAway ? "internet_no_connection_title" : "ERROR"),
            Localization.Localize(isAway ? "internet_no_connection_des" : "error_occured_message"));
    }
}
