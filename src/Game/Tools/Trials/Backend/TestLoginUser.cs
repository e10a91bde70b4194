/*
 * Makes bot accounts on the named services, one after the other. A login method hands Seed a
 * function that turns a file and a device name into a command; Seed queues the commands and
 * executeQueue starts the first. A command logs in, keeps the token it gets, saves a team or a
 * profile with it, and then calls commandFinished, which counts the outcome and starts the next. A
 * failure ends in the same callback, so one refused bot doesn't hold up the queue.
 */
using System.Security.Cryptography;
using System.Text;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Fills a store with accounts of bots: with teams for the automatic battle, or with names and faces. It asks only the services
/// that its operator has named, and nobody else's machine can log in as these bots.
/// </summary>
public sealed class TestLoginUser : Component
{
    const int firstNumber = 1000;

    /// <summary>The services' address. Nothing happens without one.</summary>
    public string server = "";

    /// <summary>Names of packed documents, each a team.</summary>
    public List<string> files = [];
    /// <summary>
    /// A fileMax of 0 stands for all files; iterations is the number of accounts tried for each
    /// file.
    /// </summary>
    public int fileOffset, fileMax, fileIndex, iterations = 5, maxNumberOfSameHero = 4;

    public Queue<LoginCommandAndSaveFormation> commands { get; private set; } = [];

    public int Done { get; private set; }

    /// <summary>Bots whom the services have refused something.</summary>
    public int Failed { get; private set; }
    /// <summary>
    /// True from the first command taken until executeQueue finds the queue empty; Seed starts
    /// nothing meanwhile.
    /// </summary>
    public bool IsUnderWay { get; private set; }

    /// <summary>
    /// The end lies fileMax files after the offset: offset 4 and fileMax 3 take the files 4, 5 and
    /// 6. The team is loaded again for each account, because createRandomHeroes changes it in
    /// place.
    /// </summary>
    public void LoginNewUser() => Seed(fileOffset + Limit, (file, device) =>
    {
        Log.Info(new string('-', 38));
        return AutoBattlerFormation.LoadFromLocalFile(file) is { } formation && createRandomHeroes(formation) ? new(formation, device, file) : null;
    });

    /// <summary>
    /// The profile is drawn per account; the file's name serves here just for the log.
    /// </summary>
    public void LoginNewUserName() => Seed(Limit, (file, device) => new(device, file, getRandomProfile()));

    int Limit
    {
        get
        {
            if (fileMax == 0)
                fileMax = files.Count;
            return Math.Min(files.Count, fileMax);
        }
    }

    /// <summary>
    /// The end is exclusive and cut to the number of files. A null from make is logged and skipped,
    /// so the run can hold fewer commands than files times iterations.
    /// </summary>
    void Seed(int end, Func<string, string, LoginCommandAndSaveFormation?> make)
    {
        // A second run would replace the queue and the counts that the callbacks of the first
        // still use.
        if (IsUnderWay)
            return;
        if (server == "")
        {
            Log.Error("No services are named, so no accounts are made.");
            return;
        }
        commands = [];
        Done = Failed = 0;
        // The number in the device's name is unique within a run: with 5 iterations, the file at
        // index 2 gets ABTest1010 to ABTest1014. The same settings give the same names again.
        for (var index = fileOffset; index < Math.Min(end, files.Count); index++)
            for (var i = 0; i < iterations; i++)
                if (make(files[index], $"ABTest{i + index * iterations + firstNumber}") is { } command)
                    commands.Enqueue(command);
                else
                    Log.Error($"{files[index]} is no team that can be drawn.");
        // However many slashes the address ends with, one is left. It has to be set before the
        // first command sends its login.
        GameVars.BASE_URL = server.TrimEnd('/') + "/";
        executeQueue();
    }

    /// <summary>Each hero is drawn anew, and none stands there too often. False where the heroes don't suffice.</summary>
    public bool createRandomHeroes(AutoBattlerFormation formation)
    {
        List<GameVars.TypeOfHero> candidates = [.. GameVars.AllHeroes];
        Dictionary<GameVars.TypeOfHero, int> drawn = [];
        foreach (var unit in formation.units.Where(unit => unit.typeOfActor == GameVars.TypeOfActor.hero))
        {
            // Heroes that have reached the limit leave before the draw. With a limit of 4 and
            // three heroes, twelve units can be filled and the thirteenth gets false; the units
            // before it are changed by then, so the caller drops that team.
            candidates.RemoveAll(hero => drawn.GetValueOrDefault(hero) >= maxNumberOfSameHero);
            if (candidates.Count == 0)
                return false;
            var hero = Chance.Pick(candidates);
            drawn[hero] = drawn.GetValueOrDefault(hero) + 1;
            unit.typeOfCategory = GameVars.ConvertHeroToCategory(hero);
        }
        return true;
    }

    /// <summary>
    /// The region is a shared setting, so it is "all" just for this draw and then put back.
    /// </summary>
    static BotProfile getRandomProfile()
    {
        var region = GameVars.region;
        GameVars.region = "all";
        var profile = BOTHelpers.RandomBotName([], GameModeType.competitive, "bot_profiles_all");
        GameVars.region = region;
        return profile;
    }

    void executeQueue()
    {
        // On an empty queue this turns false, which ends the run and lets Seed start another.
        IsUnderWay = commands.TryDequeue(out var next);
        if (next is null)
            Log.Info("Commands queue is empty");
        else
            next.Execute(commandFinished);
    }

    void commandFinished(LoginCommandAndSaveFormation command)
    {
        Log.Info($"Finished login for {command.DeviceID}");
        if (command.HasFailed)
            Failed++;
        else
            Done++;
        // Comes after the counting, so that Done and Failed are complete when the run ends.
        executeQueue();
    }
}

/// <summary>One bot logs in and is given what makes him one. A request that fails is told, and the next bot's turn comes.</summary>
public sealed class LoginCommandAndSaveFormation
{
    /// <summary>
    /// Each constructor sets one of these two, and Execute chooses by it what to save.
    /// </summary>
    readonly AutoBattlerFormation? autoBattlerFormation;
    readonly BotProfile? botProfile;
    readonly string filename;
    string token = "";

    public LoginCommandAndSaveFormation(AutoBattlerFormation formation, string deviceID, string filename) =>
        (autoBattlerFormation, DeviceID, this.filename) = (formation, deviceID, filename);

    public LoginCommandAndSaveFormation(string deviceID, string filename, BotProfile profile) =>
        (DeviceID, this.filename, botProfile) = (deviceID, filename, profile);

    public string DeviceID { get; }
    public bool HasFailed { get; private set; }

    public void Execute(Action<LoginCommandAndSaveFormation> done)
    {
        Log.Info($"Using file {filename}");
        Log.Info($"Login for {DeviceID}");
        Login(DeviceID, known =>
        {
            Log.Info($"LoginCallback {DeviceID}");
            token = known;
            if (autoBattlerFormation is not null)
                saveFormation(() => done(this));
            else
                saveProfile(() => done(this));
        }, error => Fail($"Error logging in {DeviceID}: {error}", () => done(this)));
    }

    /// <summary>A made-up device, which has an account from now on.</summary>
    /// <param name="done">With what proves in further requests who is asking.</param>
    public static void Login(string device, Action<string> done, Action<string> failed)
    {
        // SHA-256 gives 64 hex digits, of which the first 32 are kept. They go out as both id and
        // deviceID, and the readable device name isn't sent.
        var secret = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(LoginManager.SecretOf(device))))[..32];
        // No token exists before the login, hence null. The answer brings the one that the later
        // requests carry.
        PHPCommunicator.SendAs(null, new LogIn
        {
            id = secret, type = nameof(LoginManager.LoginType.device), deviceID = secret, info = "BOT", version = GameVars.version, deviceModel = "desktop",
        }, login => done(login.player_data["token"].Text), (error, status) => failed(status == 0 ? "nobody answers" : error));
    }

    void saveFormation(Action done)
    {
        Log.Info($"Save formation for {DeviceID}");
        PHPCommunicator.SendAs(token, new SaveTeam
        {
            heroes = Records.Write(autoBattlerFormation!), hack = 1, bot = 1, buyHeroValue = 0, buyHeroCurencyID = 1, sellHeroValue = 0, sellHeroCurencyID = 1,
        }, _ =>
        {
            Log.Info($"Saved into DB formation for {DeviceID}");
            done();
        }, (_, _) => Fail($"Error saving into DB formation for {DeviceID}", done));
    }

    /// <param name="number">Comes behind a name that somebody else has already.</param>
    void saveProfile(Action done, string number = "")
    {
        var name = $"{botProfile!.nickname}{number}";
        Log.Info($"Change nickname to {name}");
        PHPCommunicator.SendAs(token, new Register
        {
            avatarID = botProfile.avatar ?? "", gender = Genders.HIDDEN, nickname = name, country = botProfile.country ?? "",
        }, _ =>
        {
            Log.Info($"Changed Nickname for {DeviceID}");
            done();
        }, (error, _) =>
        {
            // Whatever the first refusal was, the name is tried once more with the digits of the
            // device: "Rex" for ABTest1012 becomes "Rex1012". A number that isn't empty marks the
            // second try, whose refusal is final.
            if (number == "")
                saveProfile(done, string.Concat(DeviceID.Where(char.IsDigit)));
            else
                Fail($"Error changing nickname for {DeviceID}: {error}", done);
        });
    }

    void Fail(string message, Action done)
    {
        // Set before done is called, because commandFinished reads it there.
        HasFailed = true;
        Log.Error(message);
        done();
    }
}
