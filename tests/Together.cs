using System.Diagnostics;
using System.Reflection;
using System.Text;
using Xunit.Sdk;
using Xunit.v3;

[assembly: TestFramework(typeof(Ruckus.Tests.Together))]

namespace Ruckus.Tests;

/// <summary>Several processes run the tests together: each takes the next class that nobody has taken yet, so none has nothing to do while another one has much.</summary>
public sealed class Together : XunitTestFramework
{
    /// <summary>They begin with these, or all others would wait for one of them at the end.</summary>
    static readonly Type[] longest = [typeof(RoadTests), typeof(MeanwhileTests), typeof(CupRoadTests), typeof(StartTests), typeof(LocalServicesTests), typeof(SameSecondTests),
        typeof(KnownPlayerTests), typeof(ElsewhereTests), typeof(CompanyTests), typeof(WaitingTests), typeof(AbilityRoomTests), typeof(WayBackTests), typeof(EveryPageTests), typeof(WindowTests),
        typeof(CheckTests), typeof(MatchQuestTests), typeof(NeverAwayTests), typeof(SoundbookTests), typeof(PressTests), typeof(PanelTests), typeof(DecisionTests), typeof(LiarTests),
        typeof(HeardTests), typeof(Services.AtOnceTests), typeof(Services.GreedTests), typeof(Services.CrashTests)];

    /// <summary>Tests that look through the whole program stay in one process, which reads it once.</summary>
    internal const string Readers = "readers";

    const string place = "TAKEN_TESTS";

    /// <summary>Where they write down what is taken. Without it this one runs all.</summary>
    static readonly string? taken = Environment.GetEnvironmentVariable(place);

    /// <summary>Programs that a test starts are none of them.</summary>
    static Together() => Environment.SetEnvironmentVariable(place, null);

    protected override ITestFrameworkExecutor CreateExecutor(Assembly assembly) => new Executor(new XunitTestAssembly(assembly, configFilePath: null, assemblyName: null));

    sealed class Executor(IXunitTestAssembly tests) : XunitTestFrameworkExecutor(tests)
    {
        public override async ValueTask RunTestCases(IReadOnlyCollection<IXunitTestCase> cases, IMessageSink sink, ITestFrameworkExecutionOptions options, CancellationToken end)
        {
            var runner = new Runner();
            if ((await runner.Run(TestAssembly, cases, new Patience(sink), options, end)).Failed > 0 && runner.Mine.Count > 1)
                Console.WriteLine($"These ran together: dotnet tests/bin/Debug/net10.0/Ruckus.Tests.dll -class {string.Join(" -class ", runner.Mine)}");
        }
    }

    /// <summary>A test that never ends would keep everybody waiting, and nobody would know for which one.</summary>
    sealed class Patience : IMessageSink
    {
        static readonly TimeSpan longest = TimeSpan.FromMinutes(10);

        readonly IMessageSink sink;
        readonly Timer timer;
        string test = "";

        public Patience(IMessageSink sink) => (this.sink, timer) = (sink, new(_ =>
        {
            if (Debugger.IsAttached)
                return;
            // What is said while a test runs belongs to its own log.
            Console.OpenStandardOutput().Write(Encoding.UTF8.GetBytes($"    {test} [FAIL]\n      It doesn't end: after {longest.TotalMinutes} minutes it was given up, with all that would have come after it.\n"));
            Environment.Exit(1);
        }));

        public bool OnMessage(IMessageSinkMessage message)
        {
            test = (message as ITestStarting)?.TestDisplayName ?? test;
            timer.Change(longest, Timeout.InfiniteTimeSpan);
            return sink.OnMessage(message);
        }
    }

    sealed class Runner : XunitTestAssemblyRunner
    {
        public List<string> Mine { get; } = [];

        protected override List<(IXunitTestCollection Collection, List<IXunitTestCase> TestCases)> OrderTestCollections(XunitTestAssemblyRunnerContext context) =>
            [.. base.OrderTestCollections(context).OrderBy(one => taken is not null && HasPeers(one.TestCases[0].TestClass.Class) != beginsWithPeers)
                .ThenBy(one => one.TestCases.Min(test => (uint)Array.IndexOf(longest, test.TestClass.Class))).ThenByDescending(one => one.TestCases.Count)];

        protected override ValueTask<RunSummary> RunTestCollection(XunitTestAssemblyRunnerContext context, IXunitTestCollection collection, IReadOnlyCollection<IXunitTestCase> cases) =>
            Take([.. cases.Select(test => test.TestClass.TestClassName).Distinct()]) ? base.RunTestCollection(context, collection, cases) : new();

        /// <summary>
        /// Peers have copies of the whole program, and most of what they cost is that its code runs there for the first time.
        /// So every other process begins with tests of peers, and the rest comes to them only when nothing else is left.
        /// </summary>
        readonly bool beginsWithPeers = taken is not null && Enumerable.Range(0, 1000).First(number => IsFirstAt($"process {number}")) % 2 == 0;

        static bool HasPeers(Type tests) => tests.GetFields(BindingFlags.Instance | BindingFlags.NonPublic).Any(field => field.FieldType == typeof(Land) || field.FieldType == typeof(Wire) || field.FieldType == typeof(Town));

        bool Take(string[] names)
        {
            if (taken is not null && !IsFirstAt(names[0]))
                return false;
            Mine.AddRange(names);
            return true;
        }

        static bool IsFirstAt(string name)
        {
            try
            {
                new FileStream(Path.Join(taken, name), FileMode.CreateNew).Dispose();
                return true;
            }
            catch (IOException)
            {
                return false;
            }
        }
    }
}
