/*
 * Plugs into xUnit to share a test run between processes and to add the game's log to failures.
 * The framework creates an Executor, which creates a Runner for the chosen tests. The Runner
 * claims one test method at a time through SharedWork and runs it if the claim succeeds. Its
 * messages pass through a LoggingBus, which gathers log lines from the start of each test and
 * attaches them if that test fails.
 */
using System.Reflection;
using System.Threading;
using System.Threading.Tasks;
using Xunit.Abstractions;
using Xunit.Sdk;

namespace CornerOffice.Engine.Tests;

/// <summary>
/// Runs the tests as usual, but leaves out those that another process has taken. Below each failure it shows the last lines that the game
/// has logged.
/// </summary>
public sealed class GameLogFramework(IMessageSink messages) : XunitTestFramework(messages)
{
    protected override ITestFrameworkExecutor CreateExecutor(AssemblyName assembly) =>
        new Executor(assembly, SourceInformationProvider, DiagnosticMessageSink);

    private sealed class Executor(AssemblyName assembly, ISourceInformationProvider sources, IMessageSink diagnostics)
        : XunitTestFrameworkExecutor(assembly, sources, diagnostics)
    {
        /// <summary>
        /// The base method returns void, so the caller gets control back at the first wait. The
        /// runner is disposed only after the run has finished.
        /// </summary>
        protected override async void RunTestCases(
            IEnumerable<IXunitTestCase> tests, IMessageSink results, ITestFrameworkExecutionOptions options)
        {
            using var runner = new Runner(TestAssembly, tests, DiagnosticMessageSink, results, options);
            await runner.RunAsync();
        }
    }

    private sealed class Runner(ITestAssembly assembly, IEnumerable<IXunitTestCase> tests, IMessageSink diagnostics, IMessageSink results,
        ITestFrameworkExecutionOptions options) : XunitTestAssemblyRunner(assembly, tests, diagnostics, results, options)
    {
        protected override IMessageBus CreateMessageBus() => new LoggingBus(base.CreateMessageBus());

        protected override async Task<RunSummary> RunTestCollectionsAsync(IMessageBus bus, CancellationTokenSource cancellation)
        {
            var summary = new RunSummary();
            // Splits each collection into methods, so that a method is the unit of sharing. All
            // rows of a theory have the same name and stay together in one process.
            var methods =
                from all in OrderTestCollections()
                from method in all.Item2.GroupBy(static test => $"{test.TestMethod.TestClass.Class.Name}.{test.TestMethod.Method.Name}")
                select (name: method.Key, collection: all.Item1, tests: method.ToList());
            foreach (var (name, collection, tests) in SharedWork.InOrder(methods, static all => all.name, static all => all.tests.Count))
            {
                // A null means that the method is not ours to run, and its tests are then missing
                // from the summary. Otherwise the claim is held until the end of this round, after
                // the tests have run. Awaiting each run here also keeps the methods one after
                // another.
                using var work = SharedWork.TryTake(name);
                if (work is not null) summary.Aggregate(await RunTestCollectionAsync(bus, collection, tests, cancellation));
                if (cancellation.IsCancellationRequested) break;
            }
            return summary;
        }
    }

    /// <summary>Collects what the game logs during a test, and adds the last lines to the report if the test fails.</summary>
    private sealed class LoggingBus(IMessageBus results) : IMessageBus
    {
        private const int MaxLines = 20;

        /// <summary>
        /// Guarded by a lock on itself, because lines can be logged on a different thread from the
        /// one that reports results.
        /// </summary>
        private readonly Queue<string> _lines = [];

        public bool QueueMessage(IMessageSinkMessage message)
        {
            // Starting a test must clear the queue, or a failure would show lines from the test
            // before it.
            if (message is ITestStarting) Begin();
            if (message is ITestFailed failed) message = WithLog(failed);
            return results.QueueMessage(message);
        }

        public void Dispose() => results.Dispose();

        private void Begin()
        {
            lock (_lines) _lines.Clear();
            // Set anew for each test, so a receiver that an earlier test has put here does not
            // stay.
            Log.Keep = Keep;
        }

        private void Keep(LogLevel level, string line)
        {
            lock (_lines)
            {
                if (_lines.Count == MaxLines) _lines.Dequeue();
                _lines.Enqueue($"{Time.Now,7:0.00} s {level,-7} {line}");
            }
        }

        /// <summary>
        /// Builds a new message with the same content, since the properties of the old one cannot
        /// be set. Without any logged lines the output stays as it was.
        /// </summary>
        private TestFailed WithLog(ITestFailed failed)
        {
            string log;
            lock (_lines) log = _lines.Count == 0 ? "" : $"The game logged last:\n{string.Join('\n', _lines)}";
            return new(failed.Test, failed.ExecutionTime, failed.Output + log, failed.ExceptionTypes, failed.Messages, failed.StackTraces,
                failed.ExceptionParentIndices);
        }
    }
}
